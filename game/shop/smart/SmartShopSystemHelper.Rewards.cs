/*
 * Names rewards and works out what they cost. CalculateRewardsCost adds a card part and a resource
 * part for each reward; either helper gives 0 for what belongs to the other, so nothing counts
 * twice. SmartShopSaleConfig adds the included items to this total and derives the offer's price
 * from it.
 */
using Moonforge.Economy;
using Moonforge.Workers;

namespace Moonforge.Shop;

/// <summary>What rewards are called in the records, and what they are worth.</summary>
public static partial class SmartShopSystemHelper
{
    /// <summary>The worker, the rarity or the resource that a reward brings.</summary>
    public static string? GetRewardName(IReward? reward)
    {
        if (reward == null)
            return null;
        var name = reward switch
        {
            WorkerCardReward cards => cards.workerName,
            WorkerCardRangeReward cards => cards.workerName,
            WorkerRarityCardReward { rarity: not WorkerRarity.None } cards => cards.rarity.ToString(),
            WorkerRarityRangeCardReward { rarity: not WorkerRarity.None } cards => cards.rarity.ToString(),
            ResourceReward resource => resource.resourceName,
            ResourceRangeReward resource => resource.resourceName,
            _ => null,
        };
        // A rarity of None ends up here too, and so does an empty worker or resource name, which
        // is returned as it is.
        if (string.IsNullOrEmpty(name))
            Log.Warning($"Cannot get reward name; {reward.GetType().Name} is not supported");
        return name;
    }

    /// <summary>What rewards cost together. Those whose outcome is open have no price.</summary>
    public static double CalculateRewardsCost(List<IReward>? rewards, RewardCostConfig? costs)
    {
        var total = 0.0;
        foreach (var reward in rewards ?? [])
        {
            // Such a reward adds 0, and the others are still priced.
            if (reward is BaseIndeterminateReward)
            {
                Log.Warning($"Cannot calculate reward cost; {reward.GetType().Name} cannot be appreciate it correctly as extends "
                    + nameof(BaseIndeterminateReward));
            }
            else
            {
                total += CalculateCostForWorkerReward(reward, costs) + CalculateCostForResourceReward(reward as ResourceReward, costs);
            }
        }
        return total;
    }

    public static double CalculateCostForWorkerReward(IReward? reward, RewardCostConfig? costs)
    {
        if (reward == null || costs == null)
            return 0;
        // Cards are priced by MaxAmount, whereas the shop's rows of guaranteed cards count
        // MinAmount. Cards without a rarity cost 0 and log nothing.
        if (reward is IWorkerCardReward cards)
            return cards.GetWorkerRarity() is not WorkerRarity.None and var rarity ? costs.ConvertRewardCost(rarity, cards.MaxAmount()) : 0;
        // Resources are priced by the method below, so here they give 0 without a warning.
        if (reward is not ResourceReward)
            Log.Warning($"Failed to caculate cost for reward; reward does not implement interface {nameof(IWorkerCardReward)}");
        return 0;
    }

    /// <summary>
    /// Null is normal here: the cast in CalculateRewardsCost yields it for cards.
    /// </summary>
    public static double CalculateCostForResourceReward(ResourceReward? reward, RewardCostConfig? costs) =>
        reward == null || costs == null ? 0 : costs.ConvertRewardCost(reward.resourceName, reward.amount);
}
