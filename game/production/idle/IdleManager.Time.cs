using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Rules;
using Moonforge.Session;

namespace Moonforge.Production;

/// <summary>Up to when production is credited, how long the game was played, and what time away is worth.</summary>
public sealed partial class IdleManager
{
    private const string LAST_IDLE = "lastIdle";

    public void SetLastIdleTime(int value) => UserManager.instance.SetTimer(LAST_IDLE, value);

    public int GetLastIdleTime(int defaultValue) => UserManager.instance.GetTimer(LAST_IDLE, defaultValue: defaultValue);

    public void ModifyGameTimeStatistic(int seconds)
    {
        if (seconds > 0)
            StatisticManager.instance.ModifyStatistic(StatisticName.GAME_TIME, seconds);
    }

    public int CapOfflineTime(int acceleratedTime) => Math.Min(acceleratedTime, GetOfflineTimeCap());

    public int GetOfflineTimeCap() => config?.offlineTimeCap ?? int.MaxValue;

    public float GetOfflineTimeMultiplier() => Math.Max(config?.offlineTimeMultiplier ?? 1, 0);

    public int GetOfflineDialogCooldown() => config?.offlineDialogCooldown ?? 0;

    public ICost? GetCostForTripleOfflineProductions() => config?.tripleProductionResourceCost;

    /// <summary>For developers.</summary>
    public void TimeTravel(int timeTravelPeriod) => TimeManager.instance.TimeTravel(timeTravelPeriod);
}
