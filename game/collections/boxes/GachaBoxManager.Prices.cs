using Moonforge.Economy;

namespace Moonforge.Collections;

/// <summary>What pulls cost, and how many of them the player can pay.</summary>
public sealed partial class GachaBoxManager
{
    private readonly Dictionary<string, int> pullIndexByName = [];
    private readonly Dictionary<string, int> pullAmountByName = [];

    /// <summary>Another number of pulls is chosen for a box.</summary>
    public static event Action? pullAmountUpdatedCallbacks;

    /// <summary>How many pulls are chosen; 0 is as many as the player can pay.</summary>
    public int GetPullAmount(string? name) => pullAmountByName.GetValueOrDefault(name ?? "");

    /// <summary>Chooses the next number of pulls.</summary>
    public void IncrementPullAmount(GachaBoxConfig? box)
    {
        if (box?.name != null)
        {
            var index = pullIndexByName.TryGetValue(box.name, out var current) ? current + 1 : 0;
            pullAmountByName[box.name] = box.GetPullAmount(ref index);
            pullIndexByName[box.name] = index;
        }
        pullAmountUpdatedCallbacks.Raise();
    }

    /// <summary>What one pull costs at that amount; for 0, the price at which the player can pay the most pulls.</summary>
    public ICost? GetSingleCostForPullAmount(GachaBoxConfig? box, int pullAmount)
    {
        if (pullAmount >= 1)
            return box?.GetSinglePullResourceCost(pullAmount);
        // The last of equals, so the one for the largest amount.
        return (box?.pullCosts ?? []).Select(entry => entry?.singleCost).OfType<ICost>().Reverse().MaxBy(cost => cost.GetPurchasableCount());
    }

    /// <summary>The price of so many pulls, or of as many as the player can pay. None where nothing is to be paid in a resource.</summary>
    public ResourceCost? GetTotalCostForPullAmount(GachaBoxConfig? box, int pullAmount)
    {
        if (pullAmount < 1)
            pullAmount = GetPurchaseablePullAmount(box);
        if (GetSingleCostForPullAmount(box, pullAmount) is not ResourceCost price)
            return null;
        return new() { resourceName = price.resourceName, amount = GetCostIncrease(box!, pullAmount) + price.amount * pullAmount };
    }

    public int GetPurchaseablePullAmount(GachaBoxConfig? box)
    {
        var left = GetPullsLeft(box?.name);
        for (var amount = 1; amount <= left; amount++)
        {
            if (GetTotalCostForPullAmount(box, amount)?.Check() == false)
                return amount - 1;
        }
        return left;
    }

    private double GetCostIncrease(GachaBoxConfig box, int pullAmount)
    {
        if (GetGachaBox(box.name) is not { } model)
            return 0;
        var (pulled, total, sum) = (model.GetTotalPullAmount(), box.GetTotalBoxPulls(), 0.0);
        for (var number = Math.Min(pulled + 1, total); number <= Math.Min(pulled + pullAmount, total); number++)
            sum += box.GetPullCostIncreaseAmount(number);
        return sum;
    }
}
