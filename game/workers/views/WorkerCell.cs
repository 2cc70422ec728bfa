using Moonforge.Views;

namespace Moonforge.Workers;

/// <summary>A worker in a list. A tap tells more.</summary>
public sealed class WorkerCell : BaseCell<WorkerConfig>, IComparable<WorkerCell>
{
    public WorkerPanel? workerPanel;

    public override void Populate(WorkerConfig data)
    {
        base.Populate(data);
        workerPanel?.Populate(data);
    }

    public override void Refresh() => workerPanel?.Refresh();

    public int CompareTo(WorkerCell? other) => WorkerCellLayout.DefaultSortComparer.Compare(this, other);

    public void OnClick() => DialogHelper.DisplayWorkerInfoDialog(data);
}
