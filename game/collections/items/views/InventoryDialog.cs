using Moonforge.Core;
using Moonforge.Purchases;
using Moonforge.Views;

namespace Moonforge.Collections;

/// <summary>What the player carries: subscriptions first, then things.</summary>
public sealed class InventoryDialog : BaseCellLayoutDialog<InventoryCellLayout, BaseInventoryCell, ICellData>
{
    public static readonly List<ItemType> typesToDisplay = [ItemType.Simple, ItemType.EventBadge];

    /// <summary>In place of the list while there is nothing.</summary>
    public SceneObject? emptyText;

    public void Populate()
    {
        SetDefaultTitleText();
        var items = ItemManager.instance;
        PopulateCells(
        [
            .. SubscriptionManager.instance.GetActiveSubscriptionConfigs() ?? [],
            .. (items.GetAvailableItemConfigs(typesToDisplay) ?? [])
                .Where(item => item.alwaysVisible || items.GetItemCount(item, includeSubscriptions: true) > 0),
        ]);
    }

    /// <summary>A subscription leaves the list with its last gift.</summary>
    protected override void OnUpdate()
    {
        base.OnUpdate();
        emptyText?.SetActive(GetCells()?.Exists(cell => cell.Object.ActiveSelf) != true);
    }
}
