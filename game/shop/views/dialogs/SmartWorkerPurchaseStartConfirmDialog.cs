using Moonforge.Workers;

namespace Moonforge.Shop;

/// <summary>Cards before they are bought, with the worker whom they are for.</summary>
public sealed class SmartWorkerPurchaseStartConfirmDialog : PurchaseStartConfirmDialog
{
    protected override void PopulateItem(IShopItemConfig item)
    {
        base.PopulateItem(item);
        if (WorkerManager.instance.GetWorkerConfig(item.GetName()) is not { } worker)
            return;
        var cell = display?.shopItemPrefab?.GetComponent<WorkerCell>();
        cell?.Populate(worker);
        cell?.workerPanel?.DisplayOverlay(false);
    }
}
