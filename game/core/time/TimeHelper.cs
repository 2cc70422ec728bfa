using Moonforge.Core;

namespace Halvix;

/// <summary>The studio's clock: server time shifted by a fixed offset; daily and weekly moments are reckoned on it.</summary>
public static class TimeHelper
{
    /// <summary>The beginning of 2026: nobody has played before. Clocks that have lost their battery say so all the same.</summary>
    private const int FIRST_DAY = 1_767_225_600;

    public static TimeConfig? GetConfig() => ConfigManager.instance.GetConfig<TimeConfig>();

    public static TimeSpan GetStudioTimeOffset() => GetConfig()?.studioTimeOffset ?? TimeSpan.Zero;

    public static int GetStudioTimeOffsetSeconds() => (int)GetStudioTimeOffset().TotalSeconds;

    public static TimeSpan GetDailyResetTimeSpan() => GetConfig()?.dailyResetTime ?? TimeSpan.Zero;

    public static DateTime GetServerDateTime(bool ignoreTimeTravel = false) =>
        TimeUtil.epoch.AddSeconds(TimeManager.instance.GetServerTime(ignoreTimeTravel));

    public static int GetStudioTime(bool ignoreTimeTravel = false) =>
        ToStudioTimestamp(TimeManager.instance.GetServerTime(ignoreTimeTravel));

    public static DateTime GetStudioDateTime(bool ignoreTimeTravel = false) =>
        TimeUtil.epoch.AddSeconds(GetStudioTime(ignoreTimeTravel));

    public static DayOfWeek GetStudioDayOfWeek(bool ignoreTimeTravel = false) => GetStudioDateTime(ignoreTimeTravel).DayOfWeek;

    public static int ToStudioTimestamp(int serverTimestamp) =>
        serverTimestamp < 1 ? 0 : serverTimestamp + GetStudioTimeOffsetSeconds();

    public static int ToServerTimestamp(int studioTimestamp) =>
        studioTimestamp < 1 ? 0 : (int)Math.Min(int.MaxValue, (long)studioTimestamp - GetStudioTimeOffsetSeconds());

    public static int GetTimeElapsedSinceEvent(int serverTimestamp) => TimeManager.instance.GetServerTime() - serverTimestamp;

    public static int GetTimeRemainingUntilEvent(int serverTimestamp) => serverTimestamp - TimeManager.instance.GetServerTime();

    /// <summary>
    /// When something began. A start more than a day ahead was saved while the clock was wrong; it counts as now, or whatever
    /// hangs on it would wait for as long as that. But when it is the present time that can't be, the start stays.
    /// </summary>
    public static int CorrectStart(int serverTimestamp) =>
        TimeManager.instance.GetServerTime() is >= FIRST_DAY and var now && serverTimestamp - now > TimeUtil.SECONDS_PER_DAY
            ? now
            : serverTimestamp;

    /// <summary>Milliseconds on the device's clock since the game was started.</summary>
    public static long GetTimeSinceGameStart() => Clock.UtcNow.Ticks / TimeSpan.TicksPerMillisecond - TimeManager.instance.startTime;

    /// <summary>The next moment, in server time, at which the studio's clock shows a time of day.</summary>
    public static int GetDailyExpirationServerTime(TimeSpan studioTimeOfDay) =>
        GetNext(GetStudioDateTime().Date + studioTimeOfDay, TimeUtil.SECONDS_PER_DAY);

    /// <summary>The next moment, in server time, at which the studio's clock shows a weekday and a time of day.</summary>
    public static int GetWeeklyExpirationServerTime(DayOfWeek studioDayOfWeek, TimeSpan studioTimeOfDay)
    {
        var today = GetStudioDateTime().Date;
        var daysBack = (today.DayOfWeek - studioDayOfWeek + 7) % 7;
        return GetNext(today.AddDays(-daysBack) + studioTimeOfDay, 7 * TimeUtil.SECONDS_PER_DAY);
    }

    private static int GetNext(DateTime studioDateTime, int period)
    {
        var moment = ToServerTimestamp(TimeUtil.ToUnixTimestamp(studioDateTime));
        return moment < TimeManager.instance.GetServerTime() ? moment + period : moment;
    }
}
