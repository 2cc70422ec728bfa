/*
 * Works out the price of the next crafts from a flat list multiplied by the count, or from a table
 * by tier whose entries are added up. Tier prices need a limit on the recipe; a missing table or
 * limit is logged and gives null or 0.
 */
using Moonforge.Economy;

namespace Moonforge.Collections;

/// <summary>What a craft costs.</summary>
public partial class CraftingRecipeConfig
{
    /// <summary>The price of so many crafts in a row; null when there is none.</summary>
    public List<ICost>? GetCosts(int count)
    {
        if (count < 1)
            return null;
        if (useTierCosts)
        {
            // With 4 crafted and a count of 3 it adds up tiers 5, 6 and 7; a tier without a price
            // adds nothing.
            return IsMissingCosts(tierCosts) || IsMissingTiers()
                ? null
                : CostHelper.CombineResourceCosts([.. Enumerable.Range(tier + 1, count).SelectMany(next => GetCostsForTier(next) ?? [])]);
        }
        if (IsMissingCosts(costs))
            return null;
        // Copies, since scaling the config's own costs would raise the price for good.
        var scaled = costs!.Select(cost => cost?.Clone()).OfType<ICost>().ToList();
        scaled.ForEach(cost => cost.ScaleAmount(count));
        return scaled;
    }

    public List<ICost>? GetCostsForTier(int tier) =>
        IsMissingCosts(useTierCosts && tier <= maxTiers ? tierCosts : null) || IsMissingTiers() ? null : GetForTier(tierCosts, tier);

    /// <summary>How many crafts in a row the player can pay now.</summary>
    public int GetPurchaseableCount()
    {
        if (!useTierCosts)
            return IsMissingCosts(costs) ? 0 : CostHelper.GetPurchasableCount(costs);
        if (IsMissingCosts(tierCosts) || IsMissingTiers())
            return 0;
        var (crafted, left, sum) = (tier, GetTiersLeft(), new List<ICost>());
        for (var count = 1; count <= left; count++)
        {
            // The sum grows and is checked whole, as the crafts are paid together: if tier 5 costs
            // 10, tier 6 costs 20 and the player has 25, the second check fails and the answer is
            // 1.
            sum.AddRange(GetCostsForTier(crafted + count) ?? []);
            if (!CostHelper.CheckCosts(sum))
                return count - 1;
        }
        return left;
    }

    private bool IsMissingCosts(object? table)
    {
        if (table == null)
            Log.Error("Need to set either costs or tierCosts for recipe: " + name);
        return table == null;
    }

    private bool IsMissingTiers()
    {
        if (!HasLimit())
            Log.Error($"{NEEDS_TIERS}tierCosts: {name}");
        return !HasLimit();
    }
}
