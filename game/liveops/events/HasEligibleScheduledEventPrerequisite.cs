using Moonforge.Rules;

namespace Moonforge.LiveOps;

/// <summary>Asks whether an event is announced.</summary>
public class HasEligibleScheduledEventPrerequisite : BasePrerequisite
{
    public bool has = true;

    public override bool Check() => UserEventManager.instance.HasUpcomingEvent() == has;
}
