using Moonforge.Core;
using Moonforge.Workers;

namespace Moonforge.Economy;

/// <summary>Tests, pays and words lists of costs. Costs in one resource, or in one worker's cards, count together.</summary>
public static class CostHelper
{
    /// <summary>The costs of a kind in list order; null when there is none.</summary>
    public static List<T>? GetCosts<T>(IReadOnlyList<ICost>? costs)
        where T : class, ICost =>
        RecordUtil.FindAll<T>(costs);

    public static T? GetCost<T>(IReadOnlyList<ICost>? costs)
        where T : class, ICost =>
        RecordUtil.Find<T>(costs);

    public static ResourceCost? GetResourceCost(IReadOnlyList<ICost>? costs, string? resourceName) =>
        string.IsNullOrEmpty(resourceName) ? null : GetCosts<ResourceCost>(costs)?.Find(cost => cost.resourceName == resourceName);

    /// <summary>One cost for each resource and each worker's cards, then the other costs as they are.</summary>
    public static List<ICost>? CombineResourceCosts(IReadOnlyList<ICost>? costs)
    {
        if (costs == null)
            return null;
        var combined = new OrderedDictionary<string, ResourceCost>();
        var combinedCards = new OrderedDictionary<string, WorkerCardCost>();
        var others = new List<ICost>();
        foreach (var cost in costs)
        {
            if (cost is ResourceCost resourceCost && resourceCost.IsValid(suppressDebugLog: true))
            {
                if (!combined.TryGetValue(resourceCost.resourceName!, out var sum))
                    combined[resourceCost.resourceName!] = sum = new ResourceCost { resourceName = resourceCost.resourceName, amount = 0 };
                sum.amount += resourceCost.GetAmount();
            }
            else if (cost is WorkerCardCost cardCost && cardCost.IsValid(suppressDebugLog: true))
            {
                if (!combinedCards.TryGetValue(cardCost.workerName!, out var sum))
                    combinedCards[cardCost.workerName!] = sum = new WorkerCardCost { workerName = cardCost.workerName };
                sum.amount += cardCost.GetAmount();
            }
            else if (cost != null)
            {
                others.Add(cost);
            }
        }
        return [.. combined.Values, .. combinedCards.Values, .. others];
    }

    public static bool CheckCosts(IReadOnlyList<ICost>? costs, int count = 1)
    {
        var passed = true;
        foreach (var cost in CombineResourceCosts(costs) ?? [])
            passed &= cost.Check(count);
        return passed;
    }

    /// <summary>Pays all of them, or none.</summary>
    public static void DeductCosts(IReadOnlyList<ICost>? costs, int count = 1)
    {
        if (costs == null || !CheckCosts(costs, count))
            return;
        foreach (var cost in CombineResourceCosts(costs)!)
            cost.TryDeduct(count, skipCheck: true);
    }

    /// <summary>How many times the player can pay them all; 0 as soon as one of them can't be counted.</summary>
    public static int GetPurchasableCount(IReadOnlyList<ICost>? costs)
    {
        if (costs == null || !costs.Any(cost => cost != null) || costs.Any(cost => cost?.GetPurchasableCount() < 1))
            return 0;
        return Math.Max(0, CombineResourceCosts(costs)!.Min(cost => cost.GetPurchasableCount()));
    }

    public static string LocalizeCosts(IReadOnlyList<ICost>? costs) =>
        string.Join(", ", (costs ?? []).Select(cost => cost?.Localize()).Where(text => !string.IsNullOrEmpty(text)));
}
