namespace Moonforge.Prestige;

/// <summary>The last crater has no end: cycles take turns there, each with a part of its board.</summary>
public sealed partial class PrestigeManager
{
    public bool ActiveLevelHasCycles() => activeLevelConfig?.HasCycles() == true;

    public int GetPrestigeCycle() => GetPrestigeModel()?.cycle ?? 1;

    public PrestigeCycleConfig? GetCurrentCycleConfig() => activeLevelConfig?.GetCycleConfig(GetPrestigeCycle());

    public int GetCycleStartTimestamp(int cycle) => 0;

    public void SetCycleStartTimestamp(int cycle, int time) { }

    public void ResetCycles() { }

    public int GetCyclePeriod(int cycle) => activeLevelConfig?.GetCycleConfig(cycle)?.cyclePeriod ?? 0;

    public int GetCycleTime() => 0;

    public int GetCurrentCycleTimeRemaining() => 0;

    public int UpdatePrestigeCycle() => 1;

    public void RefreshCycle() { }

    public void StartNextCycle() { }
}
