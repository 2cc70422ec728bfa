using Moonforge.Core;
using Moonforge.Engine.Templates;
using Moonforge.Purchases;
using Moonforge.Views;

namespace Moonforge.Collections;

public sealed class InventoryCellLayout : BaseCellLayout<BaseInventoryCell, ICellData>
{
    [TemplateName]
    public ItemInventoryCell? itemInventoryCellTemplate;

    [TemplateName]
    public SubscriptionInventoryCell? subscriptionInventoryCellTemplate;

    protected override BaseInventoryCell? GetCellPrefab(ICellData cellData)
    {
        switch (cellData)
        {
            case ItemConfig:
                return itemInventoryCellTemplate;
            case SubscriptionConfig:
                return subscriptionInventoryCellTemplate;
            default:
                Log.Warning($"Cannot get cell prefab; unhandled cellData type {cellData.GetType().Name}.", this);
                return null;
        }
    }
}
