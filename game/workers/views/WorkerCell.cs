using Moonforge.Views;

namespace Moonforge.Workers;

/// <summary>A worker in a list. A tap tells more.</summary>
public sealed class WorkerCell : BaseCell<WorkerConfig>
{
    public WorkerPanel? workerPanel;

    public override void Populate(WorkerConfig data)
    {
        base.Populate(data);
        workerPanel?.Populate(data);
    }

    public override void Refresh() => workerPanel?.Refresh();

    public void OnClick() => DialogHelper.DisplayWorkerInfoDialog(data);
}
