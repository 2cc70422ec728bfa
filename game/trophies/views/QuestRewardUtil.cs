using Moonforge.Economy;
using Moonforge.Prestige;

namespace Moonforge.Trophies;

/// <summary>What a quest will pay, as far as that can be told beforehand.</summary>
public static class QuestRewardUtil
{
    public static List<IReward> GetDisplayRewards(string trophyName) =>
        [.. Expand(PrestigeManager.instance.GetPrestigeMilestoneReward(trophyName)).Select(PromiseMost)];

    private static IEnumerable<IReward> Expand(IReward? reward) => reward switch
    {
        null => [],
        LootPackRuleReward pack when RewardHelper.CombineRewards(pack.GetPackDisplayRewards()) is { Count: > 0 } shown =>
            shown.Select(part => Settle(part, pack)).OfType<IReward>(),
        PackRewards pack => pack.GetPackRewardDatas(),
        BundleReward bundle => (bundle.rewards ?? []).SelectMany(Expand),
        _ => [reward],
    };

    /// <summary>
    /// What a part of a pack can be at this moment. Nobody gets cards of people who can't learn more here, and whoever has
    /// enough Sparks gets fewer.
    /// </summary>
    private static IReward? Settle(IReward part, LootPackRuleReward pack)
    {
        switch (part)
        {
            case ResourceRangeReward { resourceName: "WorkerCard" }:
                return FindLoot(pack.GetRewardRules(), pack.packSize).Any(loot => !loot.HasReachedLimit()) ? part : null;
            case ResourceRangeReward { resourceName: ResourceName.WORKERS } sparks:
                var most = FindLoot(pack.GetExtraRewardRules(), 0).Max(loot => (loot.GetReward() as IResourceReward)?.MaxAmount()) ?? sparks.max;
                return new ResourceRangeReward { resourceName = sparks.resourceName, min = Math.Min(sparks.min, most), max = most };
            default:
                return part;
        }
    }

    /// <summary>What the rules would draw from now.</summary>
    private static IEnumerable<ILoot> FindLoot(List<ILootTableRule> rules, double packRewardCap)
    {
        var level = PrestigeManager.instance.GetTotalPrestigeLevel();
        return rules
            .Select(rule => rule.GetLootTableConfig(level, packRewardCap) is { lootOdds.Count: > 0 } table
                ? table
                : rule.GetFallbackLootTableConfig(level, packRewardCap))
            .SelectMany(table => table?.lootOdds ?? []).Select(odds => odds.loot).OfType<ILoot>();
    }

    /// <summary>Of an open number of Sparks or cards the most is promised.</summary>
    private static IReward PromiseMost(IReward reward) => reward is ResourceRangeReward { resourceName: "Workers" or "WorkerCard" } range
        ? new ResourceRangeReward
        {
            resourceName = range.resourceName,
            min = range.min,
            max = range.max,
            gameMode = range.gameMode,
            locAmountKey = "RewardMaxAmount",
        }
        : reward;
}
