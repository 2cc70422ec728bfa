using Moonforge.Workers;

namespace Moonforge.Board;

/// <summary>A place for somebody who runs a building, or is shown in a dialog.</summary>
public sealed class WorkerLocator : BaseLocator
{
    public WorkerConfig? workerConfig { get; private set; }

    /// <summary>Who is here.</summary>
    public InvestmentWorker? workerComponent { get; private set; }

    public void Populate(
        WorkerConfig? workerConfig,
        float workerScale,
        bool showLevel,
        bool isSceneryFlipped,
        bool isClickable,
        InvestmentWorkerDelegate? onClick,
        bool adjustForDialog)
    {
        this.workerConfig = workerConfig;
    }

    public void ReleaseWorkerInstance() => workerComponent = null;
}
