using Halvix;
using Moonforge.Economy;
using Moonforge.Prestige;

namespace Moonforge.Workers;

/// <summary>Offers the "Workers" that training for the present level's automation still costs.</summary>
public class WorkerResourceLootTableRule : BaseWorkerLootTableRule
{
    public double resourceGrantMultiplier = 1;

    public bool ignoreResourcesInWallet;

    public override void GetRewardNameAndAmount(IReward reward, out string? rewardName, out double rewardAmount) =>
        (rewardName, rewardAmount) = reward is ResourceReward resource ? (resource.resourceName, resource.amount) : (null, 0);

    public override List<LootOddsConfig>? BuildLootOddsConfigs(int prestigeLevel, double packRewardCap)
    {
        if (GetRewardCountsToGrantByWorker(prestigeLevel) is not { } needs)
            return null;
        var total = needs.Values.Sum() * resourceGrantMultiplier;
        var remaining = total - GetGranted(ResourceName.WORKERS);
        if (remaining <= 0)
            return null;
        var wallet = ignoreResourcesInWallet ? 0 : ResourceManager.instance.GetResourceAmount(ResourceName.WORKERS);
        var odds = ConvertUtil.ToSingle(wallet >= 1 ? total / wallet : total);
        if (odds <= 0)
        {
            Log.Warning(FormattableString.Invariant($"Failed to add {nameof(LootOddsConfig)} odds; invalid value {odds}"));
            return null;
        }
        var min = Limit(GetMinRewardAmount(ResourceName.WORKERS, prestigeLevel), packRewardCap);
        var cap = GetMaxRewardAmount(ResourceName.WORKERS, prestigeLevel);
        var max = Math.Floor(Limit(cap >= 1 ? Math.Min(remaining, cap) : remaining, packRewardCap));
        return [BuildEntry(odds, min, max), .. GetFallbackLootOdds(prestigeLevel, packRewardCap) ?? []];
    }

    public override Dictionary<string, double>? GetCurrentMaxPossibleRewards() =>
        GetRewardCountsToGrantByWorker(PrestigeManager.instance.GetTotalPrestigeLevel()) is { } needs
            ? new() { [ResourceName.WORKERS] = needs.Values.Sum() }
            : null;

    protected override List<LootOddsConfig>? GetFallbackLootOdds(int prestigeLevel, double packRewardCap)
    {
        var max = GetMinRewardAmount(ResourceName.WORKERS, prestigeLevel);
        if (max > 0)
            return [BuildEntry(fallbackOdds, 1, Limit(max, packRewardCap))];
        Log.Warning($"Failed to build fallback {nameof(LootOddsConfig)} for loot table rule {GetType().Name}; "
            + "minRewardAmountCap cannot be less than 0");
        return null;
    }

    /// <summary>What training each worker for a level's automation costs beyond what an earlier level asked for.</summary>
    private static Dictionary<string, double>? GetRewardCountsToGrantByWorker(int prestigeLevel)
    {
        var costs = GetCostsForAutomation(prestigeLevel, "resources", GetCost);
        if (costs is not { Count: > 0 })
        {
            Log.Warning("Failed to calculate delta cards needed since last automation level; resourcesToAutomateLevel is not set");
            return null;
        }
        return costs.ToDictionary(need => need.Key, need =>
        {
            var earlier = GetCost(need.Key, GetEarlierWorkerLevel(need.Key, prestigeLevel));
            return earlier < need.Value ? need.Value - earlier : need.Value;
        });
    }

    private static double GetCost(string workerName, int level) =>
        WorkerManager.instance.GetCumulativeResourceCost(WorkerManager.instance.GetWorkerRarity(workerName), level);

    private static LootOddsConfig BuildEntry(float odds, double min, double max) => new()
    {
        odds = odds,
        loot = max > min
            ? new ResourceRangeLoot { resourceName = ResourceName.WORKERS, min = min, max = max }
            : new ResourceLoot { resourceName = ResourceName.WORKERS, amount = min },
    };
}
