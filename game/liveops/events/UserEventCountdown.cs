using Moonforge.Content;

namespace Moonforge.LiveOps;

/// <summary>The run that is open or, until then, the next one; and how long that stays so. It looks once a second.</summary>
internal struct UserEventCountdown
{
    private const float UPDATE_INTERVAL = 1;

    private float m_intervalTimer;

    public UserEventScheduleConfig? schedule { get; private set; }

    /// <summary>The run is open.</summary>
    public bool isEventActive { get; private set; }

    public readonly UserEventTemplateConfig? template => schedule == null ? null : UserEventManager.instance.GetTemplateConfig(schedule.templateName);

    public readonly int secondsLeft => schedule == null ? 0 : isEventActive ? schedule.GetTimeLeftToEnd() : schedule.GetTimeLeftToStart();

    /// <summary>Seconds of the whole run.</summary>
    public readonly int duration => schedule == null ? 0 : schedule.GetEndTimestamp() - schedule.GetStartTimestamp();

    /// <summary>Counts on; true when it is time to look again.</summary>
    public bool IsDue()
    {
        m_intervalTimer += Clock.DeltaTime;
        if (m_intervalTimer < UPDATE_INTERVAL)
            return false;
        m_intervalTimer = 0;
        return true;
    }

    /// <summary>Finds the run anew. True when it is another one, or has just opened.</summary>
    public bool Refresh()
    {
        var last = (schedule, isEventActive);
        var eligible = UserEventManager.instance.GetEligibleScheduleConfig();
        (schedule, isEventActive) = (eligible ?? UserEventManager.instance.GetNextEventScheduledToStart(), eligible != null);
        return last != (schedule, isEventActive);
    }

    /// <summary>Null in the last second, which has nothing to tell.</summary>
    public readonly string? LocalizeTimeLeft(int numSignificantUnits = int.MinValue) =>
        secondsLeft < 1 ? null : LocalizationManager.instance.FormatTime(secondsLeft, numSignificantUnits);
}
