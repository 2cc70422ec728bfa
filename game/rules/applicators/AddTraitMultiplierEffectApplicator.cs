namespace Moonforge.Rules;

/// <summary>Adds one modifier to several traits.</summary>
public class AddTraitMultiplierEffectApplicator(
    IEffect? effect, string id, int applicationCount, List<string>? traitNames, TraitModifier? traitModifier)
    : BaseEffectApplicator(effect, id, applicationCount)
{
    protected override void ApplyInternal()
    {
        if (traitModifier == null)
            WarnOfField(nameof(traitModifier));
        else
            ForEachTrait(traitNames, traitName => TraitManager.instance.AddTraitMultiplier(traitName, traitModifier));
    }

    protected override void RemoveInternal()
    {
        if (traitModifier == null || traitNames == null)
            return;
        foreach (var traitName in traitNames)
            TraitManager.instance.RemoveTraitMultiplier(traitName, traitModifier.id);
    }
}
