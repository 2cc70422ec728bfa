/*
 * Lays out one SubscriptionShopItemCell for each shop item.
 */
using Moonforge.Shop;
using Moonforge.Views;

namespace Moonforge.Purchases;

public sealed class SubscriptionShopItemCellLayout : BaseCellLayout<SubscriptionShopItemCell, IShopItemConfig>;
