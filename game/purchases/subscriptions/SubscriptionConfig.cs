using System.Globalization;
using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Rules;

namespace Moonforge.Purchases;

/// <summary>What a subscription brings, at once and again and again. Times are seconds.</summary>
public class SubscriptionConfig : ICellData
{
    [TextKey("SubscriptionName_")]
    [TextKey("SubscriptionInfo_")]
    [TextKey("InventoryDescription_")]
    [SpriteKey("SubscriptionIcon_")]
    public string? name;

    /// <summary>Of a group only one runs at a time.</summary>
    public string? subscriptionGroup;

    /// <summary>The bundle that sells it, and the shop item of that name.</summary>
    [NameOf<IAPBundleConfig>]
    public string? shopItemConfigName;

    /// <summary>The mode whose player has it.</summary>
    public GameMode gameMode = GameMode.Default;

    public int duration;

    /// <summary>So many of an item the player has as long as it runs.</summary>
    public Dictionary<string, int>? items;

    public List<IReward>? periodicRewards;

    /// <summary>More for some periods, counted from 0.</summary>
    public Dictionary<int, List<IReward>>? collectionPeriodRewards;

    public int collectionPeriod;

    public List<IPrerequisite>? prereqs;

    [TextKey("SubscriptionPeriod_")]
    public string? subscriptionPeriodLocalizationKey;

    /// <summary>So much more it is worth than it costs; 0 says nothing of it.</summary>
    public int valueCalloutPercentage;

    public string? GetId() => name;

    public int GetNumCollectionPeriods() => collectionPeriod < 1 ? 0 : duration / collectionPeriod;

    public bool HasItems() => items?.Count > 0;

    public int GetItemCount(string itemName) => items?.GetValueOrDefault(itemName) ?? 0;

    public bool HasPeriodicRewards() => periodicRewards?.Count > 0;

    public bool HasCollectionBonusRewards(int period) => GetCollectionBonusRewards(period) != null;

    public List<IReward>? GetCollectionBonusRewards(int period) => collectionPeriodRewards?.GetValueOrDefault(period);

    public string? GetProductId() => IAPManager.instance.GetBundleConfig(shopItemConfigName)?.productId;

    public string LocalizeName() => LocalizationManager.instance.GetPrefixedText("SubscriptionName_", name);

    public string LocalizeSubscriptionPeriod() =>
        LocalizationManager.instance.GetPrefixedText("SubscriptionPeriod_", subscriptionPeriodLocalizationKey);

    public string? GetLocalizedValueText() => valueCalloutPercentage < 1 ? null : LocalizationManager.instance.GetText(
        "ShopItemValue",
        new Dictionary<string, string> { ["valueCalloutPercentage"] = valueCalloutPercentage.ToString(CultureInfo.InvariantCulture) });
}
