using Halvix;
using Moonforge.Core;
using Moonforge.Production;
using Moonforge.Session;
using Moonforge.Views;

namespace Moonforge.Prestige;

/// <summary>The last crater has no end: cycles take turns there, each with a part of its board.</summary>
public sealed partial class PrestigeManager
{
    private const float UPDATE_INTERVAL = 1;
    private const string PRESTIGE_CYCLE_START_TIMESTAMP = "PrestigeCycleStartTimestamp_";

    private float m_intervalTimer;

    public bool ActiveLevelHasCycles() => activeLevelConfig?.HasCycles() == true;

    /// <summary>Cycles count from 1 on.</summary>
    public int GetPrestigeCycle() => GetPrestigeModel()?.cycle ?? 1;

    public PrestigeCycleConfig? GetCurrentCycleConfig() => activeLevelConfig?.GetCycleConfig(GetPrestigeCycle());

    /// <summary>0 as long as the cycle hasn't started.</summary>
    public int GetCycleStartTimestamp(int cycle) => UserManager.instance.GetTimer(GetCycleTimerKey(cycle));

    public void SetCycleStartTimestamp(int cycle, int time) => UserManager.instance.SetTimer(GetCycleTimerKey(cycle), time);

    public void ResetCycles()
    {
        for (var cycle = 1; cycle <= activeLevelConfig?.prestigeCycleConfigs?.Count; cycle++)
            SetCycleStartTimestamp(cycle, 0);
    }

    /// <summary>In seconds.</summary>
    public int GetCyclePeriod(int cycle) => activeLevelConfig?.GetCycleConfig(cycle)?.cyclePeriod ?? 0;

    public int GetCycleTime() => resetting ? 0 : GetCyclePeriod(GetPrestigeCycle());

    /// <summary>Seconds until the next cycle; below 0 when it is overdue.</summary>
    public int GetCurrentCycleTimeRemaining() => resetting
        ? 0
        : TimeHelper.GetTimeRemainingUntilEvent(GetCycleStartTimestamp(GetPrestigeCycle()) + GetCycleTime());

    /// <summary>Turns to the next cycle, with the bonus that was earned in the last one.</summary>
    public int UpdatePrestigeCycle()
    {
        if (GetPrestigeModel() is not { } model || activeLevelConfig?.HasCycles() != true)
            return 1;
        model.UpdateCycle(activeLevelConfig.GetNextCycle(model.cycle));
        return model.cycle;
    }

    /// <summary>Starts the clock of a new cycle, and ends a cycle whose time is over.</summary>
    public void RefreshCycle()
    {
        if (!ActiveLevelHasCycles())
            return;
        var now = TimeManager.instance.GetServerTime();
        var start = GetCycleStartTimestamp(GetPrestigeCycle());
        // A start that is still to come was noted by a wrong clock, and the cycle would last until then.
        if (start == 0 || start > now)
            SetCycleStartTimestamp(GetPrestigeCycle(), now);
        if (GetCurrentCycleTimeRemaining() < 0)
            StartNextCycle();
    }

    public void StartNextCycle() => BeginReset(WaitForPlayer(NextCycleInternal()));

    protected override void OnUpdate()
    {
        if (!initialized || !GameManager.IsReady())
            return;
        m_intervalTimer += Clock.DeltaTime;
        if (m_intervalTimer < UPDATE_INTERVAL)
            return;
        m_intervalTimer = 0;
        RefreshCycle();
    }

    private IEnumerator<Wait> NextCycleInternal()
    {
        if (IdleManager.instance.initialized)
            IdleManager.instance.Pause();
        yield return StartSteps(Announce($"Cycle_{activeLevelConfig!.GetNextCycle(GetPrestigeCycle())}"));
        if (isGameStopped)
            yield break;
        var loadingDialog = DialogHelper.DisplayLoadingDialog();
        yield return Wait.Seconds(1);
        // After a restart in between nobody else would, and the player can't.
        loadingDialog?.Close(skipTween: true);
        // All at once: whoever leaves the game meanwhile comes back to the old cycle or to the new one, not to a mixture.
        ResetCycles();
        SetCycleStartTimestamp(UpdatePrestigeCycle(), TimeManager.instance.GetServerTime());
        ClearBoard();
        yield return StartSteps(SaveAndRestart());
    }

    private string GetCycleTimerKey(int cycle) => $"{PRESTIGE_CYCLE_START_TIMESTAMP}{GetTotalPrestigeLevel()}_{cycle}";
}
