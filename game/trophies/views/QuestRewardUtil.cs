using Moonforge.Economy;
using Moonforge.Prestige;

namespace Moonforge.Trophies;

/// <summary>What a quest will pay, as far as that can be told beforehand.</summary>
public static class QuestRewardUtil
{
    public static List<IReward> GetDisplayRewards(string trophyName) => [.. Expand(PrestigeManager.instance.GetPrestigeMilestoneReward(trophyName))];

    private static IEnumerable<IReward> Expand(IReward? reward) => reward switch
    {
        null => [],
        LootPackRuleReward pack when RewardHelper.CombineRewards(pack.GetPackDisplayRewards()) is { Count: > 0 } shown =>
            shown.Select(part => Settle(part, pack)).OfType<IReward>(),
        PackRewards pack => pack.GetPackRewardDatas(),
        BundleReward bundle => (bundle.rewards ?? []).SelectMany(Expand),
        ResourceRangeReward { resourceName: ResourceName.WORKERS } sparks => [PromiseMost(sparks, sparks.max)],
        _ => [reward],
    };

    /// <summary>
    /// What a part of a pack can be at this moment. Nobody gets cards of people who can't learn more here: something else comes
    /// in place of each, perhaps Sparks.
    /// </summary>
    private static IReward? Settle(IReward part, LootPackRuleReward pack)
    {
        var bringsCards = FindLoot(pack.GetRewardRules(), pack.packSize).Any(loot => !loot.HasReachedLimit());
        switch (part)
        {
            case ResourceRangeReward { resourceName: ResourceName.WORKER_CARD }:
                return bringsCards ? part : null;
            case ResourceRangeReward { resourceName: ResourceName.WORKERS } sparks:
                var loots = LootManager.instance;
                var inPlaceOfCard = bringsCards ? 0 : FindMostSparks(GetLoot(loots.GetLootTableConfig(loots.config?.lootTableNameFallback)));
                return PromiseMost(sparks, FindMostSparks(FindLoot(pack.GetExtraRewardRules(), 0)) + pack.packSize * inPlaceOfCard);
            default:
                return part;
        }
    }

    private static double FindMostSparks(IEnumerable<ILoot> loot) => loot.Select(entry => entry.GetReward()).OfType<IResourceReward>()
        .Where(reward => reward.GetResourceName() == ResourceName.WORKERS).Select(reward => reward.MaxAmount()).DefaultIfEmpty().Max();

    /// <summary>What the rules would draw from now.</summary>
    private static IEnumerable<ILoot> FindLoot(List<ILootTableRule> rules, double packRewardCap)
    {
        var level = PrestigeManager.instance.GetTotalPrestigeLevel();
        return rules
            .Select(rule => rule.GetLootTableConfig(level, packRewardCap) is { lootOdds.Count: > 0 } table
                ? table
                : rule.GetFallbackLootTableConfig(level, packRewardCap))
            .SelectMany(GetLoot);
    }

    private static IEnumerable<ILoot> GetLoot(LootTableConfig? table) => (table?.lootOdds ?? []).Select(odds => odds.loot).OfType<ILoot>();

    private static ResourceRangeReward PromiseMost(ResourceRangeReward sparks, double most) => new()
    {
        resourceName = sparks.resourceName,
        min = Math.Min(sparks.min, most),
        max = most,
        gameMode = sparks.gameMode,
        locAmountKey = "RewardMaxAmount",
    };
}
