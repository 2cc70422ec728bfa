namespace Moonforge.Core;

/// <summary>Where the studio's clock stands, by which days, weeks and dates are reckoned.</summary>
public class TimeConfig
{
    /// <summary>Added to server time.</summary>
    public TimeSpan studioTimeOffset;

    /// <summary>Studio time of day.</summary>
    public TimeSpan dailyResetTime;
}
