namespace Moonforge.Rules;

/// <summary>Gives an amount to several traits.</summary>
public class AddTraitAdditiveEffectApplicator(
    IEffect? effect, string id, int applicationCount, List<string>? traitNames, TraitModifier? traitModifier)
    : AddTraitModifierEffectApplicator(effect, id, applicationCount, traitNames, traitModifier)
{
    protected override void Add(string traitName, TraitModifier modifier) => TraitManager.instance.AddTraitAdditive(traitName, modifier);

    protected override void Remove(string traitName, string modifierId) => TraitManager.instance.RemoveTraitAdditive(traitName, modifierId);
}
