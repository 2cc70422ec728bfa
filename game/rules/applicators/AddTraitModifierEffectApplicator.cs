namespace Moonforge.Rules;

/// <summary>Gives one modifier to several traits; what kind of modifier it is, subclasses say.</summary>
public abstract class AddTraitModifierEffectApplicator(
    IEffect? effect, string id, int applicationCount, List<string>? traitNames, TraitModifier? traitModifier)
    : BaseEffectApplicator(effect, id, applicationCount)
{
    protected abstract void Add(string traitName, TraitModifier modifier);

    protected abstract void Remove(string traitName, string modifierId);

    protected override void ApplyInternal()
    {
        if (traitModifier == null)
            WarnOfField(nameof(traitModifier));
        else
            ForEachTrait(traitNames, traitName => Add(traitName, traitModifier));
    }

    protected override void RemoveInternal()
    {
        if (traitModifier == null || traitNames == null)
            return;
        foreach (var traitName in traitNames)
            Remove(traitName, traitModifier.id);
    }
}
