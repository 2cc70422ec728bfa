using System.Globalization;
using Moonforge.Content;
using Moonforge.Economy;
using Moonforge.Workers;

namespace Moonforge.Shop;

/// <summary>Cards of the worker whose name it bears. They get dearer with each purchase, until there are no more.</summary>
public class SmartWorkerCardShopItemConfig : PurchasableShopItemConfig
{
    public int rewardAmount;

    public int maxPurchases;

    public float lootModifier;

    private List<IReward>? m_rewards;

    /// <summary>The record that it was made from.</summary>
    internal PurchaseCounterShopItemModel? model { get; set; }

    /// <summary>Whole, since nobody can pay a part of a resource.</summary>
    public override ICost? GetCost()
    {
        var cost = BuildResourceCost();
        cost?.amount = Math.Max(1, Math.Floor(cost.amount + Math.Max(0, GetCostTierModifier(GetCostTier()))));
        return cost;
    }

    public override List<IReward>? GetRewards() => m_rewards ??= [new WorkerCardReward { workerName = name, count = rewardAmount }];

    public override Dictionary<string, string>? GetLocalizationReplacementStrings() =>
        new(base.GetLocalizationReplacementStrings() ?? [])
        {
            ["worker"] = LocalizationManager.instance.GetPrefixedText("WorkerName_", name),
            ["amount"] = rewardAmount.ToString(CultureInfo.InvariantCulture),
            ["current"] = SmartShopSystemHelper.GetSmartShopItemPurchaseCount(this).ToString(CultureInfo.InvariantCulture),
            ["max"] = maxPurchases.ToString(CultureInfo.InvariantCulture),
        };

    public override string GetLocalizationKey(string prefix) =>
        prefix + (string.IsNullOrEmpty(localizationKeyOverride) ? nameof(SmartWorkerCardShopItemConfig) : localizationKeyOverride);

    /// <summary>What the purchases so far add to the price.</summary>
    public override float GetCostTierModifier(int tier) => costTierModifiers is { Count: > 0 } steps ? steps[0] * tier : 0;

    public override int GetCostTier() => costTierModifiers is { Count: > 0 } ? SmartShopSystemHelper.GetSmartShopItemPurchaseCount(this) : 0;

    /// <summary>What was bought stays bought.</summary>
    public override void ResetCostTier() { }

    public override void ModifyCostTier(int delta) => SmartShopSystemHelper.ModifySmartShopItemPurchaseCount(this, delta);

    public bool CanBeRepurchased() => GetCostTier() < maxPurchases;

    /// <summary>The first price. The cards that bring somebody new cost "Premium".</summary>
    public ResourceCost? BuildResourceCost()
    {
        var missing = resourceCostAmount < 1 ? nameof(resourceCostAmount)
            : string.IsNullOrEmpty(resourceCostName) ? nameof(resourceCostName)
            : null;
        if (missing != null)
        {
            Log.Warning($"Failed to build {nameof(ResourceCost)} for {GetType().Name} with name {name}; {missing} is not set");
            return null;
        }
        if (WorkerManager.instance.GetWorkerLevel(name) > 0)
            return new ResourceCost { resourceName = resourceCostName, amount = resourceCostAmount };
        var rarity = WorkerManager.instance.GetWorkerRarity(name);
        var price = ShopManager.instance.GetRewardCostConfig(ResourceName.PREMIUM)?.ConvertRewardCost(rarity, rewardAmount);
        return new ResourceCost { resourceName = ResourceName.PREMIUM, amount = price ?? resourceCostAmount };
    }
}
