namespace Moonforge.Rules;

/// <summary>Several applicators as one.</summary>
public class ComplexEffectApplicator(IEffect? effect, string id, int applicationCount, List<IEffectApplicator>? effectApplicators)
    : BaseEffectApplicator(effect, id, applicationCount)
{
    protected override void ApplyInternal()
    {
        if (effectApplicators == null)
        {
            WarnOfField(nameof(effectApplicators));
            return;
        }
        foreach (var effectApplicator in effectApplicators)
        {
            if (effectApplicator == null)
                WarnOfField(nameof(effectApplicator));
            else
                effectApplicator.Apply();
        }
    }

    protected override void RemoveInternal() => effectApplicators?.ForEach(effectApplicator => effectApplicator?.Remove());
}
