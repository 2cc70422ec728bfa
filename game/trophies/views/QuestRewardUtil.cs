using Moonforge.Economy;
using Moonforge.Prestige;
using Moonforge.Workers;

namespace Moonforge.Trophies;

/// <summary>What a quest will pay, as far as that can be told beforehand.</summary>
public static class QuestRewardUtil
{
    public static List<IReward> GetDisplayRewards(string trophyName) =>
        [.. Expand(PrestigeManager.instance.GetPrestigeMilestoneReward(trophyName)).Where(CanCome).Select(PromiseMost)];

    private static IEnumerable<IReward> Expand(IReward? reward) => reward switch
    {
        null => [],
        LootPackRuleReward pack when RewardHelper.CombineRewards(pack.GetPackDisplayRewards()) is { Count: > 0 } shown => shown,
        PackRewards pack => pack.GetPackRewardDatas(),
        BundleReward bundle => (bundle.rewards ?? []).SelectMany(Expand),
        _ => [reward],
    };

    /// <summary>Nobody gets cards of people who can't learn more here.</summary>
    private static bool CanCome(IReward reward) => reward is not ResourceRangeReward { resourceName: "WorkerCard" }
        || PrestigeManager.instance.GetAutomationWorkersInPrestigeLevel(PrestigeManager.instance.GetTotalPrestigeLevel())
            ?.TrueForAll(WorkerManager.instance.IsLevelMaxed) != true;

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
