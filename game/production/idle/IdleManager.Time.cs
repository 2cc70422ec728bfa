using Moonforge.Core;
using Moonforge.Rules;
using Moonforge.Session;

namespace Moonforge.Production;

/// <summary>Up to when production is credited, and how long the game was played.</summary>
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

    /// <summary>For developers.</summary>
    public void TimeTravel(int timeTravelPeriod) => TimeManager.instance.TimeTravel(timeTravelPeriod);
}
