using Moonforge.Rules;

namespace Moonforge.LiveOps;

/// <summary>The kinds of events that there are, and when each of them runs.</summary>
public class UserEventsConfig
{
    /// <summary>Seconds after its end for which the player's state of a run is kept; 0 keeps it for ever.</summary>
    public int prunePeriod;

    /// <summary>Seconds after a look at the event in which its way doesn't stand out; 0 never does.</summary>
    public int navigationButtonHighlightCooldownPeriod;

    /// <summary>The level of the main game from which on there are events.</summary>
    public int unlockLevel;

    /// <summary>There are events while they are met.</summary>
    public List<IPrerequisite>? prereqs;

    public List<UserEventTemplateConfig>? templates;

    /// <summary>Of several runs that are open, the first counts.</summary>
    public List<UserEventScheduleConfig>? schedules;
}
