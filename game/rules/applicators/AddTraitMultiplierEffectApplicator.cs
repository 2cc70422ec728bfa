namespace Moonforge.Rules;

/// <summary>Gives a factor to several traits.</summary>
public class AddTraitMultiplierEffectApplicator(
    IEffect? effect, string id, int applicationCount, List<string>? traitNames, TraitModifier? traitModifier)
    : AddTraitModifierEffectApplicator(effect, id, applicationCount, traitNames, traitModifier)
{
    protected override void Add(string traitName, TraitModifier modifier) => TraitManager.instance.AddTraitMultiplier(traitName, modifier);

    protected override void Remove(string traitName, string modifierId) => TraitManager.instance.RemoveTraitMultiplier(traitName, modifierId);
}
