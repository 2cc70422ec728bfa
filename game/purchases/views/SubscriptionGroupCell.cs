/*
 * Shows the shop items of one subscription group and hides itself when none of them is visible.
 */
using Moonforge.Core;
using Moonforge.Shop;
using Moonforge.Views;

namespace Moonforge.Purchases;

/// <summary>Subscriptions of which one has only one at a time. Those that run aren't for sale.</summary>
public sealed class SubscriptionGroupCell
    : BaseCellLayoutCell<SubscriptionGroupCell.SubscriptionGroupCellData, SubscriptionShopItemCellLayout, SubscriptionShopItemCell, IShopItemConfig>
{
    public bool hasOffers => GetCells()?.Exists(cell => cell.Object.ActiveSelf) == true;

    public override void Populate(SubscriptionGroupCellData data)
    {
        base.Populate(data);
        PopulateCells(data.subscriptionsInGroup);
        Refresh();
    }

    /// <summary>
    /// The items are refreshed first, because hasOffers counts those still active; the group's own
    /// visibility follows from that.
    /// </summary>
    public override void Refresh()
    {
        RefreshCells();
        SetActive(hasOffers);
    }

    public sealed class SubscriptionGroupCellData : ICellData
    {
        /// <summary>
        /// The group's key, or the subscription's name when it belongs to no group.
        /// </summary>
        public string? groupName;
        public List<IShopItemConfig> subscriptionsInGroup = [];

        public string? GetId() => groupName;
    }
}
