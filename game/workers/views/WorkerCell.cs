using Moonforge.Views;

namespace Moonforge.Workers;

/// <summary>A worker in a list. Those for whom the player has most cards come first.</summary>
public sealed class WorkerCell : BaseCell<WorkerConfig>, IComparable<WorkerCell>
{
    public WorkerPanel? workerPanel;

    public override void Populate(WorkerConfig data)
    {
        base.Populate(data);
        workerPanel?.Populate(data);
    }

    public int CompareTo(WorkerCell? other)
    {
        var workers = WorkerManager.instance;
        var cards = workers.GetCumulativeWorkerCards(other?.data?.name).CompareTo(workers.GetCumulativeWorkerCards(data?.name));
        return cards != 0 ? cards : string.CompareOrdinal(data?.name, other?.data?.name);
    }
}
