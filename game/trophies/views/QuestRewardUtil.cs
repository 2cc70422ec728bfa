using Moonforge.Economy;
using Moonforge.Prestige;

namespace Moonforge.Trophies;

/// <summary>What a quest will pay, as far as that can be told beforehand.</summary>
public static class QuestRewardUtil
{
    public static List<IReward> GetDisplayRewards(string trophyName) =>
        [.. Expand(PrestigeManager.instance.GetPrestigeMilestoneReward(trophyName)).Select(LimitWorkers)];

    private static IEnumerable<IReward> Expand(IReward? reward) => reward switch
    {
        null => [],
        LootPackRuleReward pack when RewardHelper.CombineRewards(pack.GetPackDisplayRewards()) is { Count: > 0 } shown => shown,
        PackRewards pack => pack.GetPackRewardDatas(),
        BundleReward bundle => (bundle.rewards ?? []).SelectMany(Expand),
        _ => [reward],
    };

    /// <summary>Of an open number of Sparks the most is promised.</summary>
    private static IReward LimitWorkers(IReward reward) => reward is ResourceRangeReward { resourceName: "Workers" } range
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
