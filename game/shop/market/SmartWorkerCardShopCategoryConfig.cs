using Halvix;
using Moonforge.Economy;
using Moonforge.Workers;

namespace Moonforge.Shop;

/// <summary>The market for cards of those workers whom the player needs. Only rarities that its lists name are on offer.</summary>
public class SmartWorkerCardShopCategoryConfig : SmartShopCategoryConfig
{
    public int maxItems;

    /// <summary>How many cards a purchase brings.</summary>
    public List<WorkerRarityShopItemSettingsConfig>? rarityToRewardAmount;

    public double rewardAmountFallback = 1;

    /// <summary>How often a worker's cards can be bought.</summary>
    public List<WorkerRarityShopItemSettingsConfig>? rarityToMaxPurchases;

    public double maxPurchaseCountFallback = 1;

    /// <summary>The first price, in "Workers".</summary>
    public List<WorkerRarityShopItemSettingsConfig>? rarityToResourceCost;

    public double resourceCostAmountFallback;

    /// <summary>What each purchase adds to the price.</summary>
    public List<WorkerRarityShopItemSettingsConfig>? rarityToCostModifier;

    public float costModifierFallback = 1.2f;

    public bool canRebuy;

    public List<WorkerRarity> GetWorkerRarities() =>
    [
        .. new[] { rarityToRewardAmount, rarityToMaxPurchases, rarityToResourceCost, rarityToCostModifier }
            .SelectMany(settings => settings ?? [])
            .Select(setting => setting?.rarity ?? WorkerRarity.None)
            .Where(rarity => rarity != WorkerRarity.None)
            .Distinct(),
    ];

    public static double FindValueInSettings(List<WorkerRarityShopItemSettingsConfig>? settings, WorkerRarity rarity, double fallback) =>
        rarity == WorkerRarity.None ? fallback : settings?.Find(setting => setting?.rarity == rarity)?.value ?? fallback;

    /// <summary>The offer of a worker's cards; null for somebody who doesn't exist.</summary>
    public SmartWorkerCardShopItemConfig? BuildShopItem(PurchaseCounterShopItemModel? model)
    {
        if (model == null || WorkerManager.instance.GetWorkerConfig(model.name) is not { } worker)
            return null;
        var offer = SmartShopSystemHelper.BuildShopItemFromTemplate(templateShopItemConfig as SmartWorkerCardShopItemConfig);
        offer.model = model;
        offer.name = worker.name;
        offer.category = name;
        offer.rewardAmount = ConvertUtil.ToInt32(FindValueInSettings(rarityToRewardAmount, worker.rarity, rewardAmountFallback));
        offer.maxPurchases = ConvertUtil.ToInt32(FindValueInSettings(rarityToMaxPurchases, worker.rarity, maxPurchaseCountFallback));
        offer.resourceCostName = ResourceName.WORKERS;
        offer.resourceCostAmount = FindValueInSettings(rarityToResourceCost, worker.rarity, resourceCostAmountFallback);
        offer.costTierModifiers = [(float)FindValueInSettings(rarityToCostModifier, worker.rarity, costModifierFallback)];
        offer.canRebuy = canRebuy;
        offer.economyEventSummaryOverride = BaseShopItemConfig.NO_SUMMARY;
        return offer;
    }
}
