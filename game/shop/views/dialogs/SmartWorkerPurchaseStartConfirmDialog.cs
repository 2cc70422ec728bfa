using Halvix;
using Moonforge.Workers;

namespace Moonforge.Shop;

/// <summary>Cards before they are bought, with the worker whom they are for.</summary>
public sealed class SmartWorkerPurchaseStartConfirmDialog : PurchaseStartConfirmDialog
{
    public WorkerCell? workerCellPrefab;
    public SceneObject? workerCellContainer;

    protected override void PopulateItem(IShopItemConfig item)
    {
        base.PopulateItem(item);
        shopItemIcon?.Object.SetActive(false);
        if (WorkerManager.instance.GetWorkerConfig(item.GetName()) is not { } worker)
            return;
        var cell = SceneObjectUtil.AddChildComponent(workerCellContainer, workerCellPrefab);
        cell?.Populate(worker);
        cell?.workerPanel?.DisplayOverlay(false);
    }
}
