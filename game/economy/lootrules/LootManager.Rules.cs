using Moonforge.Rules;

namespace Moonforge.Economy;

/// <summary>Rolls of rules, and the record of what they have given.</summary>
public sealed partial class LootManager
{
    public const string LOOT_TABLE_RULE_REWARD_PREFIX = "LootTableRuleReward_";

    public List<IReward>? RollForLootTableRule(ILootTableRule? rule, int prestigeLevel, bool applyRewards = true) =>
        RollForRule(rule, prestigeLevel, applyRewards, packRewardCap: 0);

    /// <summary>The same, with no entry above a cap; a cap of 0 or below is none.</summary>
    public List<IReward>? RollForLootTableRulePack(
        ILootTableRule? rule, int prestigeLevel, bool applyRewards, double packRewardCap) =>
        RollForRule(rule, prestigeLevel, applyRewards, packRewardCap > 0 ? packRewardCap : -1);

    /// <summary>One table from all rules that offer something, else from their fallbacks.</summary>
    public LootTableConfig? CombineLootTableConfigForRules(
        IReadOnlyList<ILootTableRule>? rewardRules, int prestigeLevel, out List<ILootTableRule>? rewardRulesUsedForLootTable) =>
        Merge(rewardRules, rule => rule.GetLootTableConfig(prestigeLevel, double.MaxValue), out rewardRulesUsedForLootTable)
        ?? Merge(rewardRules, rule => rule.GetFallbackLootTableConfig(prestigeLevel, double.MaxValue), out rewardRulesUsedForLootTable);

    public List<IReward>? RollForRewardsOnCombinedRewardRules(
        IReadOnlyList<ILootTableRule>? rewardRules, int prestigeLevel, bool applyRewards)
    {
        if (CombineLootTableConfigForRules(rewardRules, prestigeLevel, out var usedRules) is not { } table)
        {
            Log.Warning("Failed to roll for rewards; lootTableConfig is not set", this);
            return null;
        }
        if (RollForReward(table, applyRewards) is not { } reward)
        {
            Log.Warning("Failed to roll for rewards; rolledLootReward is not set", this);
            return null;
        }
        return applyRewards ? Record(reward, usedRules) : [reward];
    }

    /// <summary>Counts a granted reward, so that rules leave out what was given already. The answer is false in any case.</summary>
    public bool TryUpdateSmartLootData(IReward? reward, ILootTableRule? rule)
    {
        if (reward == null || rule == null)
            return false;
        rule.GetRewardNameAndAmount(reward, out var rewardName, out var rewardAmount);
        if (!string.IsNullOrEmpty(rewardName) && rewardAmount >= 1)
            StatisticManager.instance.ModifyStatistic(GetGrantedRewardStatisticName(rewardName), rewardAmount);
        return false;
    }

    public string GetGrantedRewardStatisticName(string rewardName) => LOOT_TABLE_RULE_REWARD_PREFIX + rewardName;

    /// <summary>What rules have given since the last prestige.</summary>
    public Dictionary<string, double>? GetStatisticNamesForGrantedRewards() => StatisticManager.instance
        .GetStatisticModelsWithPrefix(LOOT_TABLE_RULE_REWARD_PREFIX)?
        .ToDictionary(entry => entry.Key, entry => entry.Value.prestige);

    private List<IReward>? RollForRule(ILootTableRule? rule, int prestigeLevel, bool applyRewards, double packRewardCap)
    {
        var table = rule?.GetLootTableConfig(prestigeLevel, packRewardCap);
        if (table?.lootOdds is not { Count: > 0 })
            table = rule?.GetFallbackLootTableConfig(prestigeLevel, packRewardCap);
        if (table == null || RollForReward(table, applyRewards) is not { } reward)
            return null;
        return applyRewards ? Record(reward, [rule!]) : [reward];
    }

    private static LootTableConfig? Merge(
        IReadOnlyList<ILootTableRule>? rules, Func<ILootTableRule, LootTableConfig?> getTable, out List<ILootTableRule>? usedRules)
    {
        LootTableConfig? merged = null;
        usedRules = null;
        foreach (var rule in rules ?? [])
        {
            if (rule == null || getTable(rule) is not { lootOdds.Count: > 0 } table)
                continue;
            merged ??= new LootTableConfig { name = "", lootOdds = [] };
            merged.name += table.name;
            merged.lootOdds!.AddRange(table.lootOdds);
            (usedRules ??= []).Add(rule);
        }
        return merged;
    }

    /// <summary>What the roll really gave, offered to every rule that took part.</summary>
    private List<IReward>? Record(IReward reward, List<ILootTableRule>? rules)
    {
        var applied = RewardHelper.GetAppliedRewards(reward);
        foreach (var granted in applied ?? [])
            rules?.ForEach(rule => TryUpdateSmartLootData(granted, rule));
        return applied;
    }
}
