using Halvix;
using Moonforge.Workers;

namespace Moonforge.Shop;

/// <summary>Cards of somebody who could do with more of them. A tap on the card tells more.</summary>
public sealed class WorkerCardShopItemCell : ShopItemCell
{
    public WorkerCell? workerCellPrefab;
    public SceneObject? workerCellContainer;

    private WorkerCell? m_workerCell;

    public override void Populate(IShopItemConfig data)
    {
        if (WorkerManager.instance.GetWorkerConfig(data.GetName()) is { } worker)
        {
            m_workerCell = SceneObjectUtil.AddChildComponent(workerCellContainer, workerCellPrefab);
            m_workerCell?.Populate(worker);
        }
        base.Populate(data);
    }

    /// <summary>Who isn't here yet can be seen all the same.</summary>
    public override void Refresh()
    {
        base.Refresh();
        m_workerCell?.workerPanel?.DisplayOverlay(false);
    }
}
