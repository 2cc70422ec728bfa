/*
 * Lays out one SubscriptionGroupCell for each group's data.
 */
using Moonforge.Views;

namespace Moonforge.Purchases;

public sealed class SubscriptionGroupCellLayout : BaseCellLayout<SubscriptionGroupCell, SubscriptionGroupCell.SubscriptionGroupCellData>;
