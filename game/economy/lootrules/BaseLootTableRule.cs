using Moonforge.Rules;
using Moonforge.Shop;

namespace Moonforge.Economy;

/// <summary>
/// Base of every loot rule. A kind offers fresh entries of what is useful now, within the amounts allowed and, when the
/// pack has a cap of 1 or more, not above it.
/// </summary>
public abstract class BaseLootTableRule : ILootTableRule
{
    public float fallbackOdds = 10;

    public List<IPrerequisite>? prereqs;

    public double minRewardAmount = 1;

    public double maxRewardAmount = double.MaxValue;

    public bool IsEnabled() => PrerequisiteHelper.CheckPrerequisites(prereqs);

    public LootTableConfig? GetLootTableConfig(int prestigeLevel, double packRewardCap)
    {
        if (!IsEnabled())
            return null;
        if (BuildLootOddsConfigs(prestigeLevel, packRewardCap) is not { Count: > 0 } entries)
        {
            Log.Info($"{GetType().Name} rewards already granted; cannot build {nameof(LootTableConfig)}");
            return null;
        }
        foreach (var entry in entries)
            ApplyShopModifier(entry);
        return new LootTableConfig { name = GetType().Name + "_LootTable", lootOdds = entries };
    }

    public LootTableConfig? GetFallbackLootTableConfig(int prestigeLevel, double packRewardCap)
    {
        if (!IsEnabled())
            return null;
        if (GetFallbackLootOdds(prestigeLevel, packRewardCap) is { Count: > 0 } entries)
            return new LootTableConfig { name = GetType().Name + "_Fallback", lootOdds = entries };
        Log.Warning($"Failed to build fallback {nameof(LootTableConfig)}; fallbackLoots is not set");
        return null;
    }

    /// <summary>What the player could use now; nothing when there is nothing.</summary>
    public virtual List<LootOddsConfig>? BuildLootOddsConfigs(int prestigeLevel, double packRewardCap) => null;

    public virtual void GetRewardName(IReward reward, out string? rewardName) =>
        GetRewardNameAndAmount(reward, out rewardName, out _);

    public virtual void GetRewardNameAndAmount(IReward reward, out string? rewardName, out double rewardAmount)
    {
        rewardName = null;
        rewardAmount = 0;
    }

    /// <summary>The most that the rule could still give, by reward.</summary>
    public virtual Dictionary<string, double>? GetCurrentMaxPossibleRewards() => null;

    protected virtual double GetMinRewardAmount(string rewardName, int prestigeLevel) => minRewardAmount;

    protected virtual double GetMaxRewardAmount(string rewardName, int prestigeLevel) => maxRewardAmount;

    protected virtual List<LootOddsConfig>? GetFallbackLootOdds(int prestigeLevel, double packRewardCap) => null;

    /// <summary>What the shop offers at the moment weighs more or less in rolls with a modifier index.</summary>
    private void ApplyShopModifier(LootOddsConfig entry)
    {
        if (entry.loot?.GetReward() is not { } reward)
            return;
        GetRewardName(reward, out var rewardName);
        entry.modifier *= SmartShopSystemHelper.GetSmartLootOddModifierForReward(rewardName);
    }
}
