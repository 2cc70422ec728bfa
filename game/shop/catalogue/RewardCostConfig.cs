/*
 * Looks up what a worker rarity or one unit of a resource costs, and converts amounts into prices
 * and back with that rate. A failed lookup gives 0, and ConvertCost and RevertCost hand the amount
 * back unchanged when it or the rate isn't above 0. Together this makes a missing rate act as one
 * to one. Real conversions round down, so going there and back can lose a part.
 */
using Halvix;
using Moonforge.Workers;

namespace Moonforge.Shop;

/// <summary>What a card, or one of a resource, costs in the resource that pays.</summary>
public class RewardCostConfig
{
    public Dictionary<WorkerRarity, double>? workerRarityToCost;

    public Dictionary<string, double>? resourceToCost;

    public double GetRewardCost(WorkerRarity rarity)
    {
        if (workerRarityToCost != null && workerRarityToCost.TryGetValue(rarity, out var cost))
            return cost;
        Log.Warning("Failed to get reward cost; "
            + (workerRarityToCost == null ? "workerRarity is not set" : $"{rarity} is not mapped in workerRarityToCost"));
        return 0;
    }

    /// <summary>
    /// An empty name or an unmapped resource logs a warning before it gives 0; an unset table gives
    /// 0 silently.
    /// </summary>
    public double GetRewardCost(string? resourceName)
    {
        if (string.IsNullOrEmpty(resourceName))
            Log.Warning("Failed to get reward cost; resourceName is not set");
        else if (resourceToCost != null && resourceToCost.TryGetValue(resourceName, out var cost))
            return cost;
        else if (resourceToCost != null)
            Log.Warning($"Failed to get reward cost; {resourceName} is not mapped in resourceToCost");
        return 0;
    }

    /// <summary>The price of so much of a resource. Without a rate it is the amount itself.</summary>
    public double ConvertRewardCost(string? resourceName, double amountToConvert)
    {
        if (!string.IsNullOrEmpty(resourceName))
            return ConvertCost(amountToConvert, GetRewardCost(resourceName));
        Log.Warning("Failed to convert amountToConvert; resourceName is not set");
        return 0;
    }

    public double ConvertRewardCost(WorkerRarity rarity, double amountToConvert)
    {
        // None is turned away with 0 before any lookup, whereas another rarity without a rate gets
        // its amount back unchanged.
        if (rarity != WorkerRarity.None)
            return ConvertCost(amountToConvert, GetRewardCost(rarity));
        Log.Warning($"Failed to convert amountToConvert; cannot convert {nameof(WorkerRarity)}.{rarity}");
        return 0;
    }

    /// <summary>How much of a resource a price buys.</summary>
    public double RevertRewardCost(string? resourceName, double premiumAmount)
    {
        if (!string.IsNullOrEmpty(resourceName))
            return RevertCost(premiumAmount, GetRewardCost(resourceName));
        Log.Warning("Failed to convert premiumAmount; resourceName is not set");
        return 0;
    }

    /// <summary>
    /// An amount of 25 at a rate of 0.5 makes 12.5, which becomes 12.
    /// </summary>
    public static double ConvertCost(double amountToConvert, double convertionRate) =>
        IsConvertible(amountToConvert, convertionRate, nameof(amountToConvert))
            ? Math.Floor(NumberPrecisionUtil.Multiply(amountToConvert, convertionRate))
            : amountToConvert;

    /// <summary>
    /// A price of 10 at a rate of 3 buys 3; converting those 3 again gives 9.
    /// </summary>
    public static double RevertCost(double premiumAmount, double convertionRate) =>
        IsConvertible(premiumAmount, convertionRate, nameof(premiumAmount)) ? Math.Floor(premiumAmount / convertionRate) : premiumAmount;

    /// <summary>
    /// The amount is tested first, so when both values are out of range only the amount is logged.
    /// </summary>
    private static bool IsConvertible(double amount, double rate, string amountName)
    {
        if (amount <= 0)
            Log.Warning($"Failed to convert amount; {amountName} cannot be less or equal than 0");
        else if (rate <= 0)
            Log.Warning($"Failed to convert {amountName} ; convertionRate must be grater than 0");
        return amount > 0 && rate > 0;
    }
}
