using Moonforge.Content;
using Moonforge.Engine.Assets;
using Moonforge.Engine.Drawing;
using Moonforge.Hud;
using Moonforge.Prestige;

namespace Moonforge.Shop;

/// <summary>How an item looks. Most have a sprite, some a template of their own.</summary>
public static partial class ShopItemUIHelper
{
    private const string CHEST = "Chest_ShopItem_";
    private const string CLOSED_CHEST = "ChestClose_ShopItem_";

    public static Sprite? GetIcon(IShopItemConfig? item)
    {
        if (item == null)
            return null;
        if (item.GetRewards()?.FirstOrDefault() is { } reward and (HomebaseItemReward or HomebaseSlotReward) && reward.GetIcon() is { } icon)
            return icon;
        if (item.GetCategory() == ShopCategory.DYNAMIC_SALE && GetSales(item) == null)
            return (item as PackRewardsShopItemConfig)?.GetPackRewards()?.GetIcon();
        var (prefix, key) = item switch
        {
            _ when GetSales(item) != null => ("ShopItemIcon_", GetSale(item)?.GetRevealPrefabKey() ?? item.GetName()),
            SmartWorkerCardShopItemConfig or WorkerUpgradeBundleShopItemConfig => ("WorkerIcon_", item.GetName()),
            IAPShopItemConfig iapItem => ("ShopItemIcon_", iapItem.GetIAPBundleName()),
            _ => ("ShopItemIcon_", item.GetName()),
        };
        return SpriteManager.instance.LoadPrefixedSpriteForCurrentGameMode(prefix, key);
    }

    /// <summary>Null for most items.</summary>
    public static Sprite? GetBackground(IShopItemConfig? item) =>
        item == null ? null : SpriteManager.instance.LoadPrefixedSprite("ShopItemBackground_", item.GetName(), suppressDebugLog: true);

    public static LootPackRewardRarity GetRarity(IShopItemConfig? item) =>
        (item as PackRewardsShopItemConfig)?.rarity ?? LootPackRewardRarity.None;

    /// <summary>What stands in the item's place in the shop, on a ground 420 units wide; null is its icon.</summary>
    public static SceneObject? GetShopItemTemplate(IShopItemConfig? item)
    {
        if (item == null)
            return null;
        var isChest = item is PackRewardsShopItemConfig || item.GetCategory() == ShopCategory.DYNAMIC_SALE;
        var key = (isChest ? CLOSED_CHEST : "ShopItem_") + GetTemplateKey(item);
        return GetPrefab(item is SmartWorkerCardShopItemConfig ? "WorkerCell" : GetPrefabName(key) ?? key);
    }

    /// <summary>Shows a template, or a picture where there is none.</summary>
    public static void ShowTemplateOrIcon(PrefabAndLabelBehaviour? display, SceneObject? template, Image? icon, Sprite? sprite)
    {
        display?.shopItemPrefab = template;
        icon?.Sprite = sprite;
        icon?.Object.SetActive(!display.Exists() || !template.Exists());
    }

    /// <summary>The chest that the item's rewards come out of; null is none of its own.</summary>
    public static SceneObject? GetChestTemplate(IShopItemConfig? item) =>
        item != null && GetPrefabName(CHEST + GetTemplateKey(item)) is { } prefabName ? GetPrefab(prefabName) : null;

    /// <summary>An offer that says nothing of its chest lies in the most precious one of those that it holds.</summary>
    public static string? GetChestTemplateKeyForDynamicSale(IShopItemConfig? item)
    {
        if (GetSales(item) == null)
            return (item as BaseShopItemConfig)?.GetLocalizationKey("");
        var sale = GetSale(item);
        if (sale?.GetRevealPrefabKey() is { Length: > 0 } key)
            return key;
        var rarity = ((sale as DynamicPriceSmartShopSaleConfig)?.includedShopItemNames ?? [])
            .Select(included => GetRarity(ShopManager.instance.GetShopItemConfig(included)))
            .Append(LootPackRewardRarity.None)
            .Max();
        return (rarity == LootPackRewardRarity.None ? LootPackRewardRarity.Legendary : rarity).ToString();
    }

    private static string? GetTemplateKey(IShopItemConfig item)
    {
        var key = item.GetCategory() == ShopCategory.DYNAMIC_SALE
            ? GetChestTemplateKeyForDynamicSale(item)
            : (item as BaseShopItemConfig)?.GetLocalizationKey("");
        return string.IsNullOrEmpty(key) ? item.GetName() : key;
    }

    private static string? GetPrefabName(string key) => PrefabManager.instance.GetPrefabNameForCurrentGameMode(key, suppressDebugLog: true);

    private static SceneObject? GetPrefab(string prefabName) => PrefabManager.instance.GetPrefab(prefabName, suppressDebugLog: true);
}
