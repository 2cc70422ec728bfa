using Halvix;
using Moonforge.Core;

namespace Moonforge.Rules;

/// <summary>Holds on some days of the studio's week.</summary>
public class DaysOfWeekPrerequisite : BasePrerequisite, IValidatable
{
    public List<DayOfWeek>? daysOfWeek;

    public override bool Check() => IsSet(daysOfWeek is { Count: > 0 }, nameof(daysOfWeek))
        && daysOfWeek!.Contains(TimeHelper.GetStudioDayOfWeek());

    public bool TryValidate() => daysOfWeek is { Count: > 0 } && !Check() && TravelToDay(wanted: true);

    public bool TryInvalidate() => daysOfWeek is { Count: > 0 } && Check() && TravelToDay(wanted: false);

    /// <summary>Moves the game's clock to the next day that is in the list, or isn't; none at all is today.</summary>
    private bool TravelToDay(bool wanted)
    {
        var today = (int)TimeHelper.GetStudioDayOfWeek(ignoreTimeTravel: true);
        var days = 0;
        while (days < 7 && daysOfWeek!.Contains((DayOfWeek)((today + days) % 7)) != wanted)
            days++;
        TimeManager.instance.SetTimeTravelDuration(days % 7 * TimeUtil.SECONDS_PER_DAY);
        return true;
    }
}
