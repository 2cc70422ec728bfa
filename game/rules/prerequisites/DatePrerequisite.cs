using System.Globalization;
using Halvix;
using Moonforge.Core;
using Moonforge.Engine.Values;

namespace Moonforge.Rules;

/// <summary>
/// Base of the conditions on dates. A date is wall-clock time of the studio; its moment in server time is worked out
/// once. Forcing such a condition moves the game's clock.
/// </summary>
public abstract class DatePrerequisite : BasePrerequisite
{
    protected const int VALIDATION_PADDING = 3600;

    protected static int now => TimeManager.instance.GetServerTime();

    /// <summary>The time without what a developer has moved the game's clock by.</summary>
    protected static long realNow => TimeManager.instance.GetServerTime(ignoreTimeTravel: true);

    /// <summary>The moment of a date; 0 when it isn't given or can't be read.</summary>
    protected int GetTimestamp(ref int timestamp, string? date, string field, string fieldsWarning = "\"date\" field is")
    {
        if (timestamp != 0 || !IsSet(date, field))
            return timestamp;
        // Without these styles a date that names its time zone would be read in the device's.
        const DateTimeStyles styles = DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal;
        if (!DateTime.TryParse(date, CultureInfo.InvariantCulture, styles, out var parsed))
        {
            Log.Warning($"Cannot check {GetType().Name}; {fieldsWarning} not valid \"{date}\"");
            return 0;
        }
        timestamp = Math.Max(0, TimeHelper.ToServerTimestamp(TimeUtil.ToUnixTimestamp(parsed)));
        return timestamp;
    }

    /// <summary>Moves the game's clock forward to a moment, or back to it; the real clock will do where it is past it.</summary>
    protected static bool TravelForward(long timestamp) => Travel(Math.Max(0, timestamp - realNow));

    protected static bool TravelBack(long timestamp) => Travel(Math.Min(0, timestamp - realNow));

    private static bool Travel(long seconds)
    {
        TimeManager.instance.SetTimeTravelDuration((int)seconds.Clamp(int.MinValue, int.MaxValue));
        return true;
    }
}
