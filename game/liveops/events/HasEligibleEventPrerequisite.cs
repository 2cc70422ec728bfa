using Moonforge.Rules;

namespace Moonforge.LiveOps;

/// <summary>Asks whether an event is open.</summary>
public class HasEligibleEventPrerequisite : BasePrerequisite
{
    public bool has = true;

    public override bool Check() => UserEventManager.instance.HasEligibleEvent() == has;
}
