using Halvix;
using Moonforge.Economy;
using Moonforge.Prestige;

namespace Moonforge.Workers;

/// <summary>Offers cards of everybody whom automation has asked for up to the present level, all alike.</summary>
public class WorkerOnPrestigeLootTableRule : BaseWorkerCardLootTableRule
{
    public override List<LootOddsConfig>? BuildLootOddsConfigs(int prestigeLevel, double packRewardCap)
    {
        var min = ConvertUtil.ToInt32(Limit(minRewardAmount, packRewardCap));
        var max = ConvertUtil.ToInt32(Limit(maxRewardAmount, packRewardCap));
        var entries = Enumerable.Range(1, Math.Max(0, prestigeLevel))
            .SelectMany(level => PrestigeManager.instance.GetAutomationWorkersInPrestigeLevel(level) ?? [])
            .Distinct()
            .Select(workerName => new LootOddsConfig
            {
                odds = fallbackOdds,
                loot = min < max
                    ? new WorkerCardRangeLoot { workerName = workerName, min = min, max = max }
                    : new WorkerCardLoot { workerName = workerName, count = min },
            })
            .ToList();
        return entries.Count > 0 ? entries : null;
    }
}
