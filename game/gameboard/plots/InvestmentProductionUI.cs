using Moonforge.Views;
using Moonforge.Workers;

namespace Moonforge.Board;

/// <summary>Shows how far a building's work has come.</summary>
public sealed class InvestmentProductionUI : BaseViewBehaviour
{
    /// <summary>Shows what somebody's new level brings, for a while.</summary>
    public IEnumerator<Wait> ShowWorkerUpgradeInfo(WorkerConfig? workerConfig)
    {
        yield return Wait.NextFrame;
    }
}
