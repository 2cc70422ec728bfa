using Halvix;
using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Production;
using Moonforge.Purchases;
using Moonforge.Rules;
using Moonforge.Workers;

namespace Moonforge.Shop;

/// <summary>What players see of an item, whatever its kind: whether it is there, and what is said of it.</summary>
public static partial class ShopItemUIHelper
{
    /// <summary>Whether the item is shown. An offer that is away isn't.</summary>
    public static bool IsActive(IShopItemConfig? item)
    {
        if (item == null || !PrerequisiteHelper.CheckPrerequisites(item.GetPrerequisites()))
            return false;
        if (item is not ITimePeriodShopItemConfig timedItem || GetSales(item) == null)
            return true;
        return SmartShopSystemHelper.GetSmartDisplayTimestamp(timedItem) > SmartShopSystemHelper.GetCoolddownStartTimestamp(timedItem)
            ? SmartShopSystemHelper.GetRemainingActiveTimer(timedItem) > 0
            : SmartShopSystemHelper.HasCoolddownTimeExpired(timedItem);
    }

    /// <summary>Whether the item can be had now, by whoever can pay for it.</summary>
    public static bool IsInteractable(IShopItemConfig? item) => item switch
    {
        null => false,
        SmartWorkerCardShopItemConfig offer => SmartShopSystemHelper.GetSmartShopItemPurchaseCount(offer) < offer.maxPurchases,
        ITimePeriodShopItemConfig timedItem =>
            SmartShopSystemHelper.GetRemainingActiveTimer(timedItem) > 0 || SmartShopSystemHelper.HasCoolddownTimeExpired(timedItem),
        _ => true,
    };

    /// <summary>How long the item is still there; null when that isn't limited.</summary>
    public static string? GetFormattedTimer(IShopItemConfig? item)
    {
        var seconds = SmartShopSystemHelper.GetRemainingActiveTimer(item as ITimePeriodShopItemConfig);
        if (GetSales(item) != null
            && PrerequisiteHelper.GetFirstPrerequisite<StartEndPrerequisite>(item!.GetPrerequisites(), valid: true) is { } window)
        {
            var untilEnd = window.GetEndTimestamp() - TimeManager.instance.GetServerTime();
            seconds = seconds < 1 ? untilEnd : Math.Min(seconds, untilEnd);
        }
        return seconds > 0 ? TimeUtil.FormatCalendarRemaining(seconds) : null;
    }

    /// <summary>Whether the player could pay at once. The store sells one thing at a time.</summary>
    public static bool IsAffordable(IShopItemConfig? item) => item is IAPShopItemConfig iapItem
        ? !IAPManager.instance.HasPendingPurchase() && IAPManager.instance.GetFormattedProductPrice(iapItem.GetIAPBundleName()) != ""
        : ShopManager.instance.CanPurchaseShopItem(item);

    public static ICost? GetCost(IShopItemConfig? item) => (item as PurchasableShopItemConfig)?.GetCost();

    /// <summary>A worker's card bears its title itself.</summary>
    public static string? GetTitle(IShopItemConfig? item) => item is SmartWorkerCardShopItemConfig ? null : item?.LocalizeTitle();

    /// <summary>The description, or when the item comes back.</summary>
    public static string? GetDescription(IShopItemConfig? item)
    {
        if (item is not ITimePeriodShopItemConfig timedItem || timedItem.GetCooldownPeriod() < 1 || IsInteractable(item))
            return item?.LocalizeDescription();
        var remaining = SmartShopSystemHelper.GetRemainingCooldownTimer(timedItem);
        return remaining < 1 ? null : LocalizationManager.instance.GetText("FreeShopItem_Cooldown", new Dictionary<string, string>
        {
            ["time"] = TimeUtil.FormatCalendarRemaining(remaining, displayPrecision: 2),
        });
    }

    /// <summary>What the item brings, a line each, or else its own words.</summary>
    public static string? GetInfo(IShopItemConfig? item)
    {
        var lines = item switch
        {
            TimeWarpShopItemConfig timeWarp => RewardHelper
                .GetRewards<ResourceReward>(IdleManager.instance.GetTimeWarpRewards(timeWarp.period))?.Select(reward => reward.Localize(1)),
            RewardShopItemConfig or IAPRewardShopItemConfig => item.GetRewards()?.Select(reward => reward.LocalizeAmount(1)),
            _ => null,
        };
        return string.Join('\n', lines ?? []) is { Length: > 0 } text ? text : item?.LocalizeInfo();
    }

    /// <summary>How much more than usual one gets; null for most items.</summary>
    public static string? GetSaleText(IShopItemConfig? item) => item?.GetSaleLocalizedText() ?? DescribeOffer(GetSale(item));

    /// <summary>How well somebody whose cards are on offer is trained.</summary>
    public static string? GetIconInfoText(IShopItemConfig? item) => item is SmartWorkerCardShopItemConfig && !string.IsNullOrEmpty(item.GetName())
        ? StringUtil.FormatInt(WorkerManager.instance.GetWorkerLevel(item.GetName()))
        : null;

    /// <summary>The item's category, if it is one of sales.</summary>
    private static DynamicShopCategoryConfig? GetSales(IShopItemConfig? item) =>
        ShopManager.instance.GetShopCategoryConfig(item?.GetCategory()) as DynamicShopCategoryConfig;

    private static string? DescribeOffer(SmartShopSaleConfig? sale) => sale == null ? null : LocalizationManager.instance.GetText(
        sale.offerValue > 1 ? "SaleShopItem_GT1Offer" : "SaleShopItem_1XOffer",
        new Dictionary<string, string> { ["offerValue"] = StringUtil.FormatInt(sale.offerValue) });

    /// <summary>The sale that has made the item.</summary>
    private static SmartShopSaleConfig? GetSale(IShopItemConfig? item) =>
        GetSales(item)?.GetSmartShopSaleConfig(ShopManager.instance.GetActiveDynamicBundleName(), item!.GetName());
}
