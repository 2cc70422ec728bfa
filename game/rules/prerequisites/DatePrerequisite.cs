using System.Globalization;
using Halvix;
using Moonforge.Core;

namespace Moonforge.Rules;

/// <summary>
/// Base of the conditions on dates. A date is wall-clock time of the studio; its moment in server time is worked out
/// once. Forcing such a condition moves the game's clock.
/// </summary>
public abstract class DatePrerequisite : BasePrerequisite
{
    protected const int VALIDATION_PADDING = 3600;

    protected static int Now => TimeManager.instance.GetServerTime();

    /// <summary>The moment of a date; 0 when it isn't given or can't be read.</summary>
    protected int GetTimestamp(ref int timestamp, string? date, string field, string fieldsWarning = "\"date\" field is")
    {
        if (timestamp != 0 || !IsSet(date, field))
            return timestamp;
        if (!DateTime.TryParse(date, CultureInfo.InvariantCulture, DateTimeStyles.None, out var parsed))
        {
            Log.Warning($"Cannot check {GetType().Name}; {fieldsWarning} not valid \"{date}\"");
            return 0;
        }
        timestamp = Math.Max(0, TimeHelper.ToServerTimestamp(TimeUtil.ToUnixTimestamp(parsed)));
        return timestamp;
    }

    /// <summary>Puts the game's clock at a distance from the real one: at least, or at most, so far.</summary>
    protected static bool TravelForward(int timestamp) => Travel(Math.Max(0, timestamp - GetRealNow()));

    protected static bool TravelBack(int timestamp) => Travel(Math.Min(0, timestamp - GetRealNow()));

    protected static bool TravelTo(int timestamp) => Travel(timestamp - GetRealNow());

    private static long GetRealNow() => TimeManager.instance.GetServerTime(ignoreTimeTravel: true);

    private static bool Travel(long seconds)
    {
        TimeManager.instance.SetTimeTravelDuration((int)Math.Min(int.MaxValue, Math.Max(int.MinValue, seconds)));
        return true;
    }
}
