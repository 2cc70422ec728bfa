using Halvix;
using Moonforge.Economy;
using Moonforge.Prestige;

namespace Moonforge.Workers;

/// <summary>
/// Offers the cards that automation on the present level still needs. The fewer somebody needs, the likelier they come.
/// </summary>
public class WorkerCardsLootTableRule : BaseWorkerCardLootTableRule
{
    /// <summary>A worker of whom this level asks no more than an earlier one did.</summary>
    private const int NO_MORE_THAN_BEFORE = -1;

    public int prestigeLevelPadding;

    public bool allowUpcomingPresigeLevels;

    public override List<LootOddsConfig>? BuildLootOddsConfigs(int prestigeLevel, double packRewardCap)
    {
        if (GetRewardCountsToGrantByWorkerWithinPrestigeLevelPadding(prestigeLevel) is not { Count: > 0 } needs)
            return null;
        var entries = new List<LootOddsConfig>();
        foreach (var workerName in needs.Keys)
        {
            var odds = GetLootTableRuleOddsValue(workerName, needs);
            if (odds <= 0)
                Log.Warning(FormattableString.Invariant($"Failed to add {nameof(LootOddsConfig)} odds; invalid value {odds}"));
            else if (GetLootForRewardName(workerName, needs, packRewardCap, prestigeLevel) is { } loot)
                entries.Add(new LootOddsConfig { odds = odds, loot = loot });
        }
        return entries.Count > 0 ? entries : null;
    }

    public override Dictionary<string, double>? GetCurrentMaxPossibleRewards()
    {
        var prestigeLevel = PrestigeManager.instance.GetTotalPrestigeLevel();
        return GetRewardCountsToGrantByWorkerWithinPrestigeLevelPadding(prestigeLevel)?.ToDictionary(
            need => need.Key, need => need.Value > 0 ? need.Value : GetMinRewardAmount(need.Key, prestigeLevel));
    }

    protected override List<LootOddsConfig>? GetFallbackLootOdds(int prestigeLevel, double packRewardCap) =>
        GetRewardCountsToGrantByWorkerWithinPrestigeLevelPadding(prestigeLevel)?.Keys
            .Select(workerName => new LootOddsConfig
            {
                odds = fallbackOdds,
                loot = new WorkerCardLoot
                {
                    workerName = workerName,
                    count = ConvertUtil.ToInt32(Limit(GetMinRewardAmount(workerName, prestigeLevel), packRewardCap)),
                },
            }).ToList();

    /// <summary>
    /// The cards that each worker of a level still needs for its automation; 0 for those whom only the levels around it
    /// ask for.
    /// </summary>
    protected Dictionary<string, int>? GetRewardCountsToGrantByWorkerWithinPrestigeLevelPadding(int prestigeLevel)
    {
        var needs = CalculateCardsDeltaForWorkerAutomationSinceLastLevel(GetCardsForAutomationByWorker(prestigeLevel), prestigeLevel);
        var last = Math.Min(allowUpcomingPresigeLevels ? prestigeLevel + prestigeLevelPadding : prestigeLevel, PrestigeManager.instance.GetMaxLevels());
        for (var level = Math.Max(1, prestigeLevel - prestigeLevelPadding); level <= last; level++)
        {
            if (level == prestigeLevel)
                continue;
            foreach (var workerName in PrestigeManager.instance.GetAutomationWorkersInPrestigeLevel(level) ?? [])
                (needs ??= []).TryAdd(workerName, 0);
        }
        return needs;
    }

    private static Dictionary<string, int>? GetCardsForAutomationByWorker(int prestigeLevel)
    {
        var cards = GetCostsForAutomation(
            prestigeLevel, "cards", (_, level) => WorkerManager.instance.GetCumulativeCardsForLevel(level));
        foreach (var (workerName, count) in cards ?? [])
        {
            if (count > 0)
                continue;
            var level = PrestigeManager.instance.GetLevelConfig(prestigeLevel)!.GetAutomationWorkerLevel(workerName);
            Log.Warning("Cannot record cards needed for automation level; cards need are less or equal to 0 "
                + $"for {workerName} level {level}");
            cards!.Remove(workerName);
        }
        return cards;
    }

    private static Dictionary<string, int>? CalculateCardsDeltaForWorkerAutomationSinceLastLevel(
        Dictionary<string, int>? cardsForLevel, int prestigeLevel)
    {
        if (cardsForLevel is not { Count: > 0 })
        {
            Log.Warning("Failed to calculate delta cards needed since last automation level; cardsForLevel is not set");
            return null;
        }
        return cardsForLevel.ToDictionary(need => need.Key, need =>
        {
            var earlier = WorkerManager.instance.GetCumulativeCardsForLevel(GetEarlierWorkerLevel(need.Key, prestigeLevel));
            return earlier < need.Value ? need.Value - earlier : NO_MORE_THAN_BEFORE;
        });
    }

    /// <summary>What all the others need: so nobody is left behind for long.</summary>
    private float GetLootTableRuleOddsValue(string workerName, Dictionary<string, int> needs)
    {
        var smallNeed = Math.Max(ConvertUtil.ToInt32(minRewardAmount), needs.Values.Max());
        var total = needs.Values.Sum(need => (float)(need > 0 ? need : smallNeed));
        return total - (needs[workerName] > 0 ? needs[workerName] : smallNeed);
    }

    /// <summary>The most that a worker may get at once; 0 when the need is covered.</summary>
    private int GetMaxLootRewardAmount(string workerName, Dictionary<string, int> needs, int prestigeLevel)
    {
        var need = needs[workerName] == 0 ? ConvertUtil.ToInt32(GetMinRewardAmount(workerName, prestigeLevel)) : needs[workerName];
        return GetGranted(workerName) >= need ? 0 : need;
    }

    private BaseWorkerCardLoot? GetLootForRewardName(
        string workerName, Dictionary<string, int> needs, double packRewardCap, int prestigeLevel)
    {
        var most = GetMaxLootRewardAmount(workerName, needs, prestigeLevel);
        if (most <= 0)
            return null;
        var least = ConvertUtil.ToInt32(Limit(GetMinRewardAmount(workerName, prestigeLevel), packRewardCap));
        var cap = Limit(GetMaxRewardAmount(workerName, prestigeLevel), packRewardCap);
        if (cap >= 1)
            most = ConvertUtil.ToInt32(Math.Min(most, cap));
        return least < most
            ? new WorkerCardRangeLoot { workerName = workerName, min = least, max = most }
            : new WorkerCardLoot { workerName = workerName, count = least };
    }
}
