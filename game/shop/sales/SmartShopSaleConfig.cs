using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Rules;
using Moonforge.Session;

namespace Moonforge.Shop;

/// <summary>Makes an offer whose price follows from what is in it.</summary>
[RecordFamily]
public abstract class SmartShopSaleConfig
{
    private const string ECONOMY_CONTEXT = "DynamicBundle";

    public string? name;

    public List<IPrerequisite>? prereqs;

    /// <summary>The resource that pays. What things cost in it is in <see cref="ShopConfig"/>.</summary>
    [NameOf<ResourceConfig>]
    public string? resourceNameCost;

    /// <summary>Seconds for which the offer is there, and then for which there is none.</summary>
    public int durationTime;

    public int cooldownTime;

    /// <summary>How many times its price the offer is worth; below 2 it costs what it is worth.</summary>
    public int offerValue;

    public string? localizationOverride;

    /// <summary>Sells the offer for real money.</summary>
    public IAPShopItemConverterConfig? iapConverter;

    /// <summary>Other items that are in the offer.</summary>
    [NameOf<BaseShopItemConfig>]
    public List<string>? includedShopItemNames;

    /// <summary>The chest that the offer lies in; none is that of the sale's name.</summary>
    public string? revealPrefabKey;

    public string? economyEventTypeOverride;
    public string? economyEventContextOverride;
    public string? economyEventSummaryOverride;

    /// <summary>What is in the offer besides other items.</summary>
    public abstract List<IReward>? BuildBaseRewards(SmartShopItemModel? model);

    public abstract TimedShopItemModel? BuildShopItemModel(BaseShopItemConfig? item);

    [SpriteKey("ShopItemIcon_")]
    public string? GetRevealPrefabKey() => string.IsNullOrEmpty(revealPrefabKey) ? name : revealPrefabKey;

    public bool CanBuildNewShopItemConfig(SmartShopItemModel? model) =>
        BuildBaseRewards(model) is { Count: > 0 } || GetIncludedItems().Any();

    /// <summary>The offer, which the player's state remembers from now on; null, and forgotten, when nothing is in it.</summary>
    public BaseShopItemConfig? BuildShopItemConfig(string categoryName, TimedShopItemModel? model, DynamicShopItemConfig? template)
    {
        var rewards = BuildBaseRewards(model);
        if (rewards is not { Count: > 0 } && includedShopItemNames is not { Count: > 0 })
        {
            if (model != null)
                UserManager.instance.RemoveSmartShopItemModel(categoryName, model.name);
            return null;
        }
        var item = BuildShopItemConfig(categoryName, rewards, template);
        model ??= BuildShopItemModel(item);
        // Whatever asks for a save puts it off, and an offer can be made anew every second.
        if (SmartShopSystemHelper.GetShopItemModel(item) != model)
            SmartShopSystemHelper.RecordSmartShopItem(categoryName, model, createIfEmpty: true);
        BaseShopItemConfig offer = iapConverter?.ConvertToIAP(item, offerValue) ?? (BaseShopItemConfig)item;
        offer.economyEventContextOverride = ECONOMY_CONTEXT;
        return offer;
    }

    public DynamicRewardsShopItemConfig BuildShopItemConfig(string categoryName, List<IReward>? rewards, DynamicShopItemConfig? template)
    {
        var item = SmartShopSystemHelper.BuildShopItemFromTemplate<DynamicRewardsShopItemConfig, DynamicShopItemConfig>(template);
        item.name = name;
        item.category = categoryName;
        item.economyEventTypeOverride = economyEventTypeOverride;
        item.economyEventSummaryOverride = economyEventSummaryOverride;
        if (durationTime > 0)
            item.durationTime = durationTime;
        if (cooldownTime > 0)
            item.cooldownPeriod = cooldownTime;
        if (prereqs != null)
            item.prereqs = [.. prereqs];
        if (offerValue > 1)
            item.offerValue = offerValue;
        if (!string.IsNullOrEmpty(localizationOverride))
            item.localizationKeyOverride = localizationOverride;
        foreach (var included in GetIncludedItems())
            item.SetBundleShopItemName(included);
        if (rewards is { Count: > 0 })
            item.AddBaseRewards(rewards);
        SetPrice(item, CalculateActualCost(rewards));
        return item;
    }

    /// <summary>What all of it would cost by itself.</summary>
    public double CalculateActualCost(List<IReward>? rewards) =>
        SmartShopSystemHelper.CalculateRewardsCost(rewards, ShopManager.instance.GetRewardCostConfig(resourceNameCost))
        + GetIncludedItems().Sum(item => (item.GetCost() as ResourceCost)?.amount ?? 0);

    /// <summary>Nobody can pay a third of a resource, so prices are whole. What has no value keeps the template's.</summary>
    private void SetPrice(DynamicRewardsShopItemConfig item, double value)
    {
        if (value <= 1)
            return;
        item.resourceCostName = resourceNameCost;
        item.resourceCostAmount = Math.Max(1, Math.Floor(offerValue > 1 ? value / offerValue : value));
    }

    private IEnumerable<IShopItemConfig> GetIncludedItems() =>
        (includedShopItemNames ?? []).Select(ShopManager.instance.GetShopItemConfig).OfType<IShopItemConfig>();
}
