namespace Moonforge.LiveOps;

/// <summary>What all events have in common.</summary>
public class UserEventsConfig
{
    /// <summary>Seconds after a look at the event in which its way doesn't stand out; 0 never does.</summary>
    public int navigationButtonHighlightCooldownPeriod;
}
