namespace Moonforge.Rules;

public class StatisticsConfig
{
    /// <summary>Studio time of day at which the daily totals begin again.</summary>
    public TimeSpan dailyResetTime;
}
