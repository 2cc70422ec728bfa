using Moonforge.Core;

namespace Moonforge.Production;

/// <summary>Production while somebody looks. The board carries and sells; only the clocks run here.</summary>
public sealed partial class IdleManager
{
    public void ProcessIdle()
    {
        var duration = (float)(Clock.RealTime - lastIdleProcessTime);
        ProcessInvestmentsIdle(duration);
        ProcessOfflineResourcesEarned(duration, isIdle: true, apply: true);
        lastIdleProcessTime = Clock.RealTime;

        var now = TimeManager.instance.GetServerTime();
        if (now < 1)
            return;
        ModifyGameTimeStatistic(now - GetLastIdleTime(now));
        // Also when the clock was put back: otherwise the next night would bring nothing.
        SetLastIdleTime(now);
    }

    public void ProcessInvestmentsIdle(float duration)
    {
        if (duration <= 0)
            return;
        var investments = InvestmentManager.instance;
        foreach (var generator in investments.GetActiveGeneratorConfigsByBoardPosition() ?? [])
        {
            if (investments.GetInvestmentGeneratorState(generator.name) == InvestmentGeneratorState.Generating)
                investments.ModifyInvestmentProgress(generator.name, duration);
        }
    }
}
