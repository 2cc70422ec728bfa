using Moonforge.Core;
using Moonforge.Workers;

namespace Moonforge.Tutorials;

/// <summary>A building that is to run by itself.</summary>
public class FTUETutorialAutomateInvestmentStepConfig : FTUETutorialInvestmentStepConfig
{
    /// <summary>Who is to learn enough for it.</summary>
    [NameOf<WorkerConfig>]
    public string? workerName;

    public bool closeDialogOnFinish;

    public string? onWorkerLevelUpTrackingStep;
}
