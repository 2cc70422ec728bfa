using Halvix;

namespace Moonforge.Rules;

/// <summary>Adds an amount to a trait.</summary>
public class AdditiveTraitEffect : BaseSingleTraitEffect
{
    public double amount;

    public override object GetValue(int applicationCount) => EffectUtil.GetApplicationValue(amount, applicationCount);

    public override Dictionary<string, string> GetLocalizationReplacements(int applicationCount) =>
        NameValue("additive", applicationCount);

    public override string? GetFormattedTraitValueAfterApplyingEffect(int applicationCount)
    {
        if (TraitManager.instance.GetTrait(trait) is not { } target)
            return GetFormattedValue(applicationCount);
        var own = target.additives.FirstOrDefault(additive => additive.id == traitModifierId)?.modValue ?? 0;
        return FormatAmount(FormatValue(target.traitValue - own + (double)GetValue(applicationCount)));
    }

    protected override string FormatValue(object? value) => StringUtil.FormatDouble(Convert.ToDouble(value), addSignPrefix: true);

    protected override IEffectApplicator BuildEffectApplicator(
        string id, List<string> traitNames, TraitModifier traitModifier, int applicationCount) =>
        new AddTraitAdditiveEffectApplicator(this, id, applicationCount, traitNames, traitModifier);
}
