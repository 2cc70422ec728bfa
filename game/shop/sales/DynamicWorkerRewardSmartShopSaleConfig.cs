/*
 * Sells the cards that close the gap between a worker's level and the one that automation in the
 * present crater asks for. The base class's BuildShopItemConfig calls BuildBaseRewards first,
 * prices the result, and has BuildShopItemModel store the item's rewards when there is no record
 * yet. Later calls get the stored list back, so an offer on display doesn't change as workers
 * level up.
 */
using Moonforge.Economy;
using Moonforge.Prestige;
using Moonforge.Workers;

namespace Moonforge.Shop;

/// <summary>Sells what the workers of the present crater still need to run their workshops by themselves.</summary>
public class DynamicWorkerRewardSmartShopSaleConfig : DynamicPriceSmartShopSaleConfig
{
    /// <summary>For so many workers, those first who need the least.</summary>
    public int maxWorkers;

    /// <summary>Only workers who need more levels than this count.</summary>
    public int minWorkerLevelDelta;

    /// <summary>Whether there is also what the levels cost.</summary>
    public bool addWorkersResources;

    /// <summary>
    /// A record without rewards counts like no record: they are worked out anew.
    /// </summary>
    public override List<IReward>? BuildBaseRewards(SmartShopItemModel? model) => RewardHelper.CombineRewards(
        model is DynamicRewardShopItemModel { rewards: { Count: > 0 } kept }
            ? kept
            : [.. base.BuildBaseRewards(model) ?? [], .. BuildWorkerRewards()]);

    public override TimedShopItemModel? BuildShopItemModel(BaseShopItemConfig? item)
    {
        var model = BuildShopItemModel<DynamicRewardShopItemModel>(item);
        // The right side isn't evaluated when model is null, so item is read only once there is a
        // model.
        model?.rewards = item!.GetRewards();
        return model;
    }

    private List<IReward> BuildWorkerRewards()
    {
        var workers = WorkerManager.instance;
        var rewards = new List<IReward>();
        var resources = 0.0;
        // Gaps of 5, 2 and 9 levels with maxWorkers at 2 give the workers with 2 and 5.
        foreach (var (name, level, required) in FindWorkersInNeed().OrderBy(worker => worker.Required - worker.Level).Take(maxWorkers))
        {
            // Levels already reached aren't sold again: 30 cards up to the required level less 10
            // up to the present one leave 20.
            rewards.Add(new WorkerCardReward
            {
                workerName = name,
                count = workers.GetCumulativeCardsForLevel(required) - workers.GetCumulativeCardsForLevel(level),
            });
            var rarity = workers.GetWorkerRarity(name);
            resources += workers.GetCumulativeResourceCost(rarity, required) - workers.GetCumulativeResourceCost(rarity, level);
        }
        if (addWorkersResources && resources > 0)
            rewards.Add(new ResourceReward { resourceName = ResourceName.WORKERS, amount = resources });
        return rewards;
    }

    private IEnumerable<(string Name, int Level, int Required)> FindWorkersInNeed()
    {
        var workers = WorkerManager.instance;
        var crater = PrestigeManager.instance.GetTotalPrestigeLevel();
        // The gap must exceed minWorkerLevelDelta: at 2, level 3 of 5 is left out and level 3 of 6
        // counts. Distinct keeps a worker who is listed twice from being sold twice.
        return from name in (PrestigeManager.instance.GetAutomationWorkersInPrestigeLevel(crater) ?? []).Distinct()
               let investment = workers.GetAssignedInvestmentName(name)
               where investment != null
               let level = workers.GetWorkerLevel(name)
               let required = PrestigeManager.instance.GetWorkerAutomationLevelRequirement(crater, investment, name)
               where required - level > minWorkerLevelDelta
               select (name, level, required);
    }
}
