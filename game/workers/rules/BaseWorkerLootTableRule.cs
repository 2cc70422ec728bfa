using Moonforge.Economy;
using Moonforge.Prestige;
using Moonforge.Rules;

namespace Moonforge.Workers;

/// <summary>Base of the rules that look at what the automation of a prestige level asks of workers.</summary>
public abstract class BaseWorkerLootTableRule : BaseLootTableRule
{
    /// <summary>What a level asks for, by worker: <paramref name="getCost"/> says what a worker's level is worth.</summary>
    protected static Dictionary<string, T>? GetCostsForAutomation<T>(int prestigeLevel, string unit, Func<string, int, T> getCost)
    {
        var automations = PrestigeManager.instance.GetPrestigeInvestmentConfigs(prestigeLevel)?
            .Select(investment => investment?.automation).OfType<PrestigeInvestmentAutomationConfig>().ToList();
        if (automations is not { Count: > 0 })
            return null;
        var costs = new Dictionary<string, T>();
        foreach (var (workerName, level) in automations.SelectMany(automation => automation.workerLevels ?? []))
        {
            if (workerName != "" && !costs.TryAdd(workerName, getCost(workerName, level)))
                Log.Warning($"Failed to get {unit} needed for worker {workerName} duplicated entry");
        }
        return costs;
    }

    /// <summary>The level that the nearest earlier prestige level asks of a worker; 0 when none does.</summary>
    protected static int GetEarlierWorkerLevel(string workerName, int prestigeLevel)
    {
        for (var earlier = prestigeLevel - 1; earlier >= 1; earlier--)
        {
            if (PrestigeManager.instance.GetLevelConfig(earlier)?.GetAutomationWorkerLevel(workerName) is > 0 and var level)
                return level;
        }
        return 0;
    }

    /// <summary>An amount that fits into what is left of a pack; a cap below 1 is none.</summary>
    protected static double Limit(double amount, double packRewardCap) => packRewardCap >= 1 ? Math.Min(amount, packRewardCap) : amount;

    /// <summary>What rules have given of a reward since the last prestige.</summary>
    protected static double GetGranted(string rewardName) =>
        StatisticManager.instance.GetStatisticPrestigeValue(LootManager.instance.GetGrantedRewardStatisticName(rewardName));
}
