namespace Moonforge.Rules;

/// <summary>Changes nothing; it counts by being there.</summary>
public class ExistentialEffectApplicator(IEffect? effect, string id, int applicationCount)
    : BaseEffectApplicator(effect, id, applicationCount)
{
    protected override void ApplyInternal() { }

    protected override void RemoveInternal() { }
}
