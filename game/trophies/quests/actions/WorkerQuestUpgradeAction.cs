using Moonforge.Rules;

namespace Moonforge.Trophies;

/// <summary>Levels trained from now on.</summary>
public class WorkerQuestUpgradeAction : BaseWorkerQuestAction
{
    public override string GetActionName() => "Upgrade";

    protected override string GetStatisticPrefix() => StatisticName.WORKER_UPGRADE_PREFIX;
}
