namespace Moonforge.Core;

/// <summary>Converts between Unix seconds and dates, and words countdowns.</summary>
public static class TimeUtil
{
    public const int SECONDS_PER_DAY = 86_400;

    public static readonly string[] defaultUnits = ["d", "h", "m", "s"];

    /// <summary>Days, hours, minutes and seconds in the language that the game speaks.</summary>
    public static string[] units { get; set; } = defaultUnits;

    public static DateTime epoch => DateTime.UnixEpoch;

    public static DateTime GetUnixDateTime() => epoch;

    public static int ToUnixTimestamp(DateTime date) => (int)(date - epoch).TotalSeconds;

    /// <summary>What the device's clock says, in Unix seconds.</summary>
    public static int GetDeviceTime() => ToUnixTimestamp(Clock.UtcNow);

    public static DateTime GetLocalDateTime(int timestamp) => epoch.AddSeconds(timestamp).ToLocalTime();

    /// <summary>Minutes and seconds, for waits under an hour.</summary>
    public static string FormatClockRemaining(int seconds)
    {
        var duration = TimeSpan.FromSeconds(seconds);
        return $"{duration.Minutes}:{duration.Seconds:00}";
    }

    /// <summary>Days to seconds without those that are 0; a precision above 0 limits how many are shown.</summary>
    public static string FormatCalendarRemaining(int seconds, int displayPrecision = 0, bool leadingZeros = true)
    {
        if (seconds <= 0)
            return "";
        var duration = TimeSpan.FromSeconds(seconds);
        var format = leadingZeros ? "00" : "0";
        var parts = new List<string>();
        if (duration.Days > 0)
            parts.Add(duration.Days + units[0]);
        foreach (var (value, unit) in new[] { (duration.Hours, units[1]), (duration.Minutes, units[2]), (duration.Seconds, units[3]) })
        {
            if (value > 0 && (displayPrecision < 1 || parts.Count < displayPrecision))
                parts.Add(value.ToString(format) + unit);
        }
        return string.Join(' ', parts);
    }
}
