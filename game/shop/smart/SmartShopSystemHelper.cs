using Halvix;
using Moonforge.Core;
using Moonforge.Session;

namespace Moonforge.Shop;

/// <summary>The items that the shop makes up: their records in the player's state, and their clocks.</summary>
public static partial class SmartShopSystemHelper
{
    public static SmartShopItemModel? GetShopItemModel(IShopItemConfig? item) =>
        item == null ? null : UserManager.instance.GetSmartShopItemModel(item.GetCategory() ?? "", item.GetName() ?? "");

    public static void RecordSmartShopItem(string? categoryName, SmartShopItemModel? model, bool createIfEmpty)
    {
        const string FAILURE = "Cannot record smart shop item data; ";
        if (string.IsNullOrEmpty(categoryName))
            Log.Warning(FAILURE + "shopCategory is not set");
        else if (model == null)
            Log.Warning(FAILURE + "shopItemModel is not set");
        else
            UserManager.instance.TryUpdateSmartShopItemModels(categoryName, model, createIfEmpty);
    }

    /// <summary>When an offer came; 0 when it never did.</summary>
    public static int GetSmartDisplayTimestamp(ITimePeriodShopItemConfig? item) => GetTimedModel(item)?.activeStartTimestamp ?? 0;

    /// <summary>When an offer went; 0 when it never did.</summary>
    public static int GetCoolddownStartTimestamp(ITimePeriodShopItemConfig? item) => GetTimedModel(item)?.cooldownTimestamp ?? 0;

    /// <summary>Seconds for which an offer is still there; below 0 when it should have gone.</summary>
    public static int GetRemainingActiveTimer(ITimePeriodShopItemConfig? item) =>
        GetTimedModel(item) is { activeStartTimestamp: > 0 } model && model.activeStartTimestamp >= model.cooldownTimestamp
            ? TimeHelper.GetTimeRemainingUntilEvent(model.activeStartTimestamp + item!.GetActivePeriod())
            : 0;

    /// <summary>Seconds until an offer comes back; 0 or below when it isn't away.</summary>
    public static int GetRemainingCooldownTimer(ITimePeriodShopItemConfig? item) =>
        GetCoolddownStartTimestamp(item) is > 0 and var start ? TimeHelper.GetTimeRemainingUntilEvent(start + item!.GetCooldownPeriod()) : 0;

    public static bool HasCoolddownTimeExpired(IShopItemConfig? item) =>
        item is not ITimePeriodShopItemConfig timedItem || GetRemainingCooldownTimer(timedItem) < 1;

    public static void SetSmartDisplayTimestamp(ITimePeriodShopItemConfig? item, int timestamp)
    {
        if (GetTimedModel(item) is { } model)
            model.activeStartTimestamp = timestamp;
        else if (item != null)
            Log.Warning($"Cannot set activeStartTimestamp; timedShopItemModel is not set {item.GetName()}");
    }

    /// <summary>Sends an offer away. Chests have no record until then.</summary>
    public static void SetSmartCooldownTimestamp(ITimePeriodShopItemConfig? item, int timestamp)
    {
        if (GetTimedModel(item) is { } model)
        {
            // Whatever is bought in the second in which it came has gone all the same.
            model.cooldownTimestamp = Math.Max(timestamp, model.activeStartTimestamp + 1);
        }
        else if (item is PackRewardsShopItemConfig)
        {
            var chest = new TimedShopItemModel { name = item.GetName(), cooldownTimestamp = timestamp };
            RecordSmartShopItem(item.GetCategory(), chest, createIfEmpty: true);
        }
        else if (item != null)
        {
            Log.Warning($"Cannot set cooldownTimestamp; timedShopItemModel is not set {item.GetName()}");
        }
    }

    /// <summary>Whether an offer has been away for long enough. One whose time is over goes away as of that moment.</summary>
    public static bool CanArchiveShopItemModel(IShopItemConfig? item)
    {
        if (item is not ITimePeriodShopItemConfig timedItem)
            return false;
        var start = GetSmartDisplayTimestamp(timedItem);
        if (GetCoolddownStartTimestamp(timedItem) > start)
            return GetRemainingCooldownTimer(timedItem) < 1;
        // A chest never came, so it doesn't go by itself.
        if (start > 0 && GetRemainingActiveTimer(timedItem) < 1)
            SetSmartCooldownTimestamp(timedItem, start + timedItem.GetActivePeriod());
        return false;
    }

    /// <summary>Whether the player can buy the item once more.</summary>
    public static bool CanBeRepurchased(IShopItemConfig? item) => item is SmartWorkerCardShopItemConfig offer
        ? offer.CanBeRepurchased()
        : item is PurchasableShopItemConfig { canRebuy: true } purchasable && purchasable.GetCost() != null;

    /// <summary>What a category offers now; null when that is nothing.</summary>
    public static List<IShopItemConfig>? BuildSmartShopItemConfigs(SmartShopCategoryConfig? category) => category switch
    {
        SmartWorkerCardShopCategoryConfig market => BuildSmartWorkerCardShopItemConfigs(market),
        DynamicShopCategoryConfig sales => BuildSmartSaleShopItemConfigs(sales),
        _ => null,
    };

    public static List<IShopItemConfig>? BuildSmartSaleShopItemConfigs(DynamicShopCategoryConfig? category) =>
        category?.BuildShopItemConfig() is { } item ? [item] : null;

    public static T BuildShopItemFromTemplate<T>(T? template)
        where T : BaseShopItemConfig, new() =>
        BuildShopItemFromTemplate<T, T>(template);

    /// <summary>A new item with what the template says of those fields that both have. Its conditions are a list of its own.</summary>
    public static T BuildShopItemFromTemplate<T, TCommon>(TCommon? template)
        where T : TCommon, new()
        where TCommon : BaseShopItemConfig
    {
        var item = new T();
        if (template == null)
            return item;
        RecordUtil.FillUnset(item, template, typeof(TCommon), nameof(BaseShopItemConfig.prereqs));
        if (template.prereqs != null)
            item.prereqs = [.. item.prereqs ?? [], .. template.prereqs];
        return item;
    }

    private static TimedShopItemModel? GetTimedModel(ITimePeriodShopItemConfig? item)
    {
        var model = GetShopItemModel(item) as TimedShopItemModel;
        model?.CorrectStarts();
        return model;
    }
}
