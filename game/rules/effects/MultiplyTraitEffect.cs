/*
 * Multiplies a trait by multiple times the application count, through an applicator that adds a
 * trait multiplier. The displayed result combines that value with the trait's other multipliers,
 * read live from the trait manager.
 */
namespace Moonforge.Rules;

/// <summary>Multiplies a trait.</summary>
public class MultiplyTraitEffect : BaseSingleTraitEffect
{
    public float multiple;

    public override object GetValue(int applicationCount) => EffectUtil.GetApplicationValue(multiple, applicationCount);

    public override Dictionary<string, string> GetLocalizationReplacements(int applicationCount) =>
        NameValue("multiple", applicationCount);

    public override string? GetFormattedTraitValueAfterApplyingEffect(int applicationCount)
    {
        if (TraitManager.instance.GetTrait(trait) is not { } target)
            return GetFormattedValue(applicationCount);
        // A count below 1 previews the trait without this effect.
        var own = applicationCount < 1 ? 1 : (float)GetValue(applicationCount);
        // The applied modifier is divided out first, or it would count twice: base 10 reading 60
        // with an own modifier of 2 leaves 3, so a new value of 4 shows 12.
        return FormatAmount(FormatValue(own * EffectUtil.GetOtherMultiplier(target, traitModifierId)));
    }

    protected override string GetFormattedValueLocalizationKey() => EffectUtil.GetMultiplierKey(this, IsUsingCustomLocalizationKey());

    protected override string FormatValue(object? value) => EffectUtil.FormatMultiplier(value);

    protected override IEffectApplicator BuildEffectApplicator(
        string id, List<string> traitNames, TraitModifier traitModifier, int applicationCount) =>
        new AddTraitMultiplierEffectApplicator(this, id, applicationCount, traitNames, traitModifier);
}
