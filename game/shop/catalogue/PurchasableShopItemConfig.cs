/*
 * Prices an item in a resource and scales that price by a tier that callers move and reset.
 * GetCost builds a new cost on each call, so the event type and the price text, which both ask it,
 * follow the tier.
 */
using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Engine.Values;

namespace Moonforge.Shop;

/// <summary>An item that costs a resource. Bought again at once it can get cheaper, tier by tier.</summary>
public abstract class PurchasableShopItemConfig : BaseShopItemConfig
{
    [NameOf<ResourceConfig>]
    public string? resourceCostName;

    public double resourceCostAmount;

    public bool canRebuy;

    /// <summary>What the price is multiplied with in the first tier, the second, and so on.</summary>
    public List<float>? costTierModifiers;

    private int m_costTier;

    public override ICost? GetCost()
    {
        var cost = new ResourceCost { resourceName = resourceCostName, amount = resourceCostAmount };
        cost.ScaleAmount(GetCostTierModifier(GetCostTier()));
        return cost;
    }

    public override string GetEconomyEventType()
    {
        if (!string.IsNullOrEmpty(economyEventTypeOverride))
            return economyEventTypeOverride;
        // The amount is checked after scaling, so a tier multiplier of 0 makes a priced item count
        // as free.
        if (GetCost() is not ResourceCost cost || cost.GetAmount() <= 0)
            return "FreeShopItem";
        return cost.resourceName == ResourceName.PREMIUM ? "PurchaseHC" : "PurchaseSC";
    }

    /// <summary>
    /// With the modifiers 0.9 and 0.8, tiers 0, 1, 2 and 5 give 1, 0.9, 0.8 and 0.8. A negative
    /// modifier counts as 0.
    /// </summary>
    public virtual float GetCostTierModifier(int tier) =>
        tier < 1 || costTierModifiers is not { Count: > 0 } modifiers ? 1 : Math.Max(0, modifiers[Math.Min(tier, modifiers.Count) - 1]);

    public virtual int GetCostTier() => m_costTier;

    public virtual void ResetCostTier() => m_costTier = 0;

    /// <summary>
    /// The tier stays between 0, the full price, and the number of modifiers; without canRebuy or a
    /// list it doesn't move.
    /// </summary>
    public virtual void ModifyCostTier(int delta)
    {
        if (canRebuy && costTierModifiers != null)
            m_costTier = (m_costTier + delta).Clamp(0, costTierModifiers.Count);
    }

    public string? LocalizeCost() => GetCost() is not ResourceCost cost
        ? null
        : LocalizationManager.instance.GetText(GetCostTier() < 1 ? "RebuyLootPull" : "RebuyWithDiscount", new Dictionary<string, string>
        {
            ["name"] = cost.LocalizeName(),
            ["amount"] = cost.LocalizeAmount(),
        });
}
