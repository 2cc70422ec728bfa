using Halvix;

namespace Moonforge.Rules;

/// <summary>Arithmetic of effects, and their lists as players see them.</summary>
public static class EffectUtil
{
    public static double GetApplicationValue(double value, int applicationCount) => value * applicationCount;

    public static float GetApplicationValue(float value, int applicationCount) => value * applicationCount;

    public static int GetApplicationValue(int value, int applicationCount) => value * applicationCount;

    /// <summary>Merges the effects of one kind on one trait into clones; others that would share a key are left out.</summary>
    public static List<IEffect>? CombineEffects(List<IEffect>? effects)
    {
        if (effects is not { Count: > 0 })
            return null;
        var combined = new OrderedDictionary<string, IEffect>();
        foreach (var effect in effects)
        {
            var key = effect switch
            {
                MultiplyComboTraitEffect combo => combo.comboTrait ?? string.Join(',', combo.comboTraitNames ?? []),
                MultiplyTraitEffect or AdditiveTraitEffect => ((BaseSingleTraitEffect)effect).trait,
                _ => null,
            };
            if (key == null)
                continue;
            if (!combined.TryGetValue(key, out var held))
                combined[key] = (IEffect)effect.Clone();
            else if (held is MultiplyComboTraitEffect heldCombo && effect is MultiplyComboTraitEffect moreCombo)
                heldCombo.multiple += moreCombo.multiple;
            else if (held is MultiplyTraitEffect heldMultiply && effect is MultiplyTraitEffect moreMultiply)
                heldMultiply.multiple += moreMultiply.multiple;
            else if (held is AdditiveTraitEffect heldAdditive && effect is AdditiveTraitEffect moreAdditive)
                heldAdditive.amount += moreAdditive.amount;
        }
        return [.. combined.Values];
    }

    /// <summary>What a trait is multiplied by, without the modifier of an effect that is applied already.</summary>
    internal static float GetOtherMultiplier(Trait trait, string? ownModifierId, bool zeroCountsAsOne = false)
    {
        if (trait.baseValue == 0)
            return 1;
        var ratio = ConvertUtil.ToSingle(trait.traitValue / trait.baseValue);
        if (ratio == 0 && zeroCountsAsOne)
            ratio = 1;
        var own = (float)(trait.multipliers.FirstOrDefault(multiplier => multiplier.id == ownModifierId)?.modValue ?? 1);
        return own == 0 ? ratio : ratio / own;
    }

    internal static string GetMultiplierKey(BaseEffect effect, bool isCustom) =>
        isCustom ? effect.GetLocalizationKey() : "InvestmentMultiplierAmount";

    /// <summary>Multiplying by nothing reads as multiplying by one.</summary>
    internal static string FormatMultiplier(object? value)
    {
        var multiple = Math.Abs(Convert.ToSingle(value));
        return StringUtil.FormatFloat(multiple == 0 ? 1 : multiple);
    }
}
