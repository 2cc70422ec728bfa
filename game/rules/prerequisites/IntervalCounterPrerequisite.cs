using Moonforge.Core;
using Moonforge.Session;

namespace Moonforge.Rules;

/// <summary>Holds for so many times within an interval, and again once the interval has passed.</summary>
public class IntervalCounterPrerequisite : BasePrerequisite, IValidatable
{
    /// <summary>Names a timer and a counter of the mode that is played.</summary>
    public string? key;

    /// <summary>Seconds.</summary>
    public int interval = ValidatableUtil.UNDEFINED_INT;

    public int count = ValidatableUtil.UNDEFINED_INT;

    public override bool Check() => IsSet(key, nameof(key)) && IsSet(interval, nameof(interval)) && IsSet(count, nameof(count))
        && (IsExpired() || IsWithinCount());

    /// <summary>An interval that begins more than a day from now was begun by a wrong clock, and would last for as long.</summary>
    public bool IsExpired()
    {
        var (start, now) = ((long)UserManager.instance.GetTimer(key ?? ""), TimeManager.instance.GetServerTime());
        return start + interval < now || start > now + (long)TimeUtil.SECONDS_PER_DAY;
    }

    public bool IsWithinCount() => UserManager.instance.GetCounter(key ?? "") < count;

    public bool TryValidate() => !Check() && Set(0, 0);

    public bool TryInvalidate() => Check() && Set(TimeManager.instance.GetServerTime(), count);

    private bool Set(int timer, int counter)
    {
        if (string.IsNullOrEmpty(key))
            return false;
        UserManager.instance.SetTimer(key, timer);
        UserManager.instance.SetCounter(key, counter);
        return true;
    }
}
