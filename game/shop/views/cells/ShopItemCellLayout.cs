using Moonforge.Views;

namespace Moonforge.Shop;

public sealed class ShopItemCellLayout : BaseCellLayout<ShopItemCell, IShopItemConfig>;
