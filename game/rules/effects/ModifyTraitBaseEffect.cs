/*
 * Shifts one trait's base by delta times the application count; the applicator gets that product,
 * and the texts are made from the same one. Traits with an ability cooldown or duration prefix
 * show it as a time.
 */
using Moonforge.Content;

namespace Moonforge.Rules;

/// <summary>Moves the base of a trait, before its multipliers.</summary>
public class ModifyTraitBaseEffect : BaseEffect
{
    public string? trait;

    public double delta;

    /// <summary>
    /// The cast unboxes, so GetValue has to return a double; a boxed float would throw here.
    /// </summary>
    public override IEffectApplicator GetApplicator(string id, int applicationCount) =>
        new ModifyTraitBaseEffectApplicator(this, id, applicationCount, [trait!], (double)GetValue(applicationCount));

    public override object GetValue(int applicationCount) => EffectUtil.GetApplicationValue(delta, applicationCount);

    public override Dictionary<string, string> GetLocalizationReplacements(int applicationCount) =>
        NameValue("delta", applicationCount);

    /// <summary>
    /// The int cast cuts toward zero, so 2.9 is formatted as 2.
    /// </summary>
    protected override string FormatValue(object? value) => IsDuration()
        ? LocalizationManager.instance.FormatTime((int)Convert.ToDouble(value))
        : base.FormatValue(value);

    private bool IsDuration() => trait != null
        && (trait.StartsWith(TraitUtil.GetAbilityCooldownTraitName(""), StringComparison.Ordinal)
            || trait.StartsWith(TraitUtil.GetAbilityDurationTraitName(""), StringComparison.Ordinal));
}
