/*
 * Puts one multiplier, multiple times the application count, on a group of traits through a single
 * applicator. For display it reads the traits' present ratios, divides out the modifier this
 * effect added under its last applied id, and averages what is left. That id is stored by
 * GetApplicator; before that, nothing of its own is divided out.
 */
using Halvix;

namespace Moonforge.Rules;

/// <summary>Multiplies several traits alike.</summary>
public class MultiplyComboTraitEffect : BaseComboTraitEffect
{
    public float multiple;

    public override object GetValue(int applicationCount) => EffectUtil.GetApplicationValue(multiple, applicationCount);

    public override Dictionary<string, string> GetLocalizationReplacements(int applicationCount) =>
        NameValue("multiple", applicationCount);

    /// <summary>Shows the average of what the traits are multiplied by.</summary>
    public override string? GetFormattedTraitValueAfterApplyingEffect(int applicationCount)
    {
        var targets = (comboTraitNames ?? []).ConvertAll(TraitManager.instance.GetTrait);
        // A single unknown trait would spoil the average, so the effect's own value is shown
        // instead.
        if (targets.Count == 0 || targets.Contains(null))
            return GetFormattedValue(applicationCount);
        // Traits now multiplied by 2 and 0 count as 2 and 1, averaging 1.5; an own value of 3 then
        // shows 4.5.
        var sum = targets.Sum(target => (double)EffectUtil.GetOtherMultiplier(target!, traitModifierId, zeroCountsAsOne: true));
        if (sum <= 0)
            return GetFormattedValue(applicationCount);
        var own = applicationCount < 1 ? 1 : (float)GetValue(applicationCount);
        return FormatAmount(FormatValue(ConvertUtil.ToSingle(sum / targets.Count) * own));
    }

    protected override string GetFormattedValueLocalizationKey() => EffectUtil.GetMultiplierKey(this, IsUsingCustomLocalizationKey());

    protected override string FormatValue(object? value) => EffectUtil.FormatMultiplier(value);

    protected override IEffectApplicator BuildEffectApplicator(
        string id, List<string> traitNames, TraitModifier traitModifier, int applicationCount) =>
        new AddTraitMultiplierEffectApplicator(this, id, applicationCount, traitNames, traitModifier);
}
