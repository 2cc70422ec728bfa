/*
 * Looks up what a craft grants and, for boosts, adds up what they do over many crafts. Rewards are
 * one fixed list or a table by tier, which needs a limit on the recipe. The sums are made with
 * scaled copies, so the abilities' own effects keep their values.
 */
using Moonforge.Economy;
using Moonforge.Rules;

namespace Moonforge.Collections;

/// <summary>What a craft brings.</summary>
public partial class CraftingRecipeConfig
{
    /// <summary>The rewards of a tier; 0 is the next one, or the last when there is no next.</summary>
    public List<IReward>? GetRewards(int tier)
    {
        if ((useTierRewards ? tierRewards : (object?)rewards) == null)
        {
            Log.Error("Need to set either rewards or tierRewards for recipe: " + name);
            return null;
        }
        if (!useTierRewards)
            return rewards;
        // With 3 crafted of 10, tier 0 becomes 4; with all 10 crafted it stays at 10 instead of
        // 11, which GetRewardsForTier would reject.
        if (HasLimit())
            return GetRewardsForTier(tier == 0 ? Math.Min(this.tier + 1, maxTiers) : tier);
        Log.Warning($"{NEEDS_TIERS}tierRewards: {name}");
        return null;
    }

    public List<IReward>? GetRewardsForTier(int tier)
    {
        if (tier >= 1 && tier <= maxTiers)
            return useTierRewards && HasLimit() ? GetForTier(tierRewards, tier) : null;
        Log.Error($"Invalid tier {tier} passed for recipe: {name}");
        return null;
    }

    /// <summary>What the recipe's boosts do altogether after so many more crafts. Before the first one they do nothing, but are listed.</summary>
    public List<IEffect>? GetAbilityEffectsForUIDisplay(int count)
    {
        if (count < 0)
            return null;
        // Added as long so that a huge count can't overflow, then capped: 3 crafted plus 5 with a
        // limit of 6 gives 6.
        var crafted = (int)Math.Min((long)tier + count, maxTiers);
        var first = GetAbilityEffects(GetRewards(1));
        // The first tier's effects at zero fill the list even before the first craft, so a cell
        // that asks for an effect by its index finds one.
        var effects = first.Select(SetEffectToZero).OfType<IEffect>().ToList();
        if (!useTierRewards)
            effects.AddRange(first.Select(effect => ScaleEffect(effect, crafted)));
        for (var next = 1; useTierRewards && next <= crafted; next++)
            effects.AddRange(GetAbilityEffects(GetRewards(next)));
        return EffectUtil.CombineEffects(effects);
    }

    public IEffect? SetEffectToZero(IEffect? effect) => effect == null ? null : ScaleEffect(effect, 0);

    private static List<IEffect> GetAbilityEffects(List<IReward>? rewards) =>
    [
        .. (RewardHelper.GetRewards<AbilityReward>(rewards) ?? [])
            .Where(reward => !string.IsNullOrEmpty(reward.abilityName))
            .SelectMany(reward => AbilityManager.instance.GetAbilityConfig(reward.abilityName)?.effects ?? []),
    ];

    private static IEffect ScaleEffect(IEffect effect, int times)
    {
        // The effect belongs to the ability's config, so a copy is scaled. A kind that is not
        // listed here comes back unscaled.
        var scaled = (IEffect)effect.Clone();
        if (scaled is MultiplyComboTraitEffect combo)
            combo.multiple *= times;
        else if (scaled is MultiplyTraitEffect multiply)
            multiply.multiple *= times;
        else if (scaled is AdditiveTraitEffect additive)
            additive.amount *= times;
        return scaled;
    }
}
