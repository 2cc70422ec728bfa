using Moonforge.Core;
using Moonforge.Rules;
using Moonforge.Session;

namespace Moonforge.Shop;

/// <summary>
/// One offer at a time: that of the calendar, or else the present sale of the present bundle. The records of a bundle's
/// sales stay until the next bundle, so that each has its turn before the last one comes again and again.
/// </summary>
public partial class DynamicShopCategoryConfig : SmartShopCategoryConfig
{
    /// <summary>The first whose conditions hold counts, here and below.</summary>
    public List<StaticSaleBundleConfig>? staticBundleItems;

    public List<DynamicSaleBundleConfig>? dynamicBundleItems;

    /// <summary>Seconds after a visit in which the way to the shop doesn't tell of them; 0 never does.</summary>
    public int bundleNotifierDisplayCooldown;

    private static int now => TimeManager.instance.GetServerTime();

    public DynamicSaleBundleConfig? GetDynamicSaleBundle(string? bundleName) =>
        string.IsNullOrEmpty(bundleName) ? null : dynamicBundleItems?.Find(bundle => bundle?.name == bundleName);

    public SmartShopSaleConfig? GetSmartShopSaleConfig(string? bundleName, string? shopItemName) =>
        GetDynamicSaleBundle(bundleName)?.GetSmartShopSaleConfig(shopItemName);

    /// <summary>What the category offers now; null when that is nothing.</summary>
    public BaseShopItemConfig? BuildShopItemConfig()
    {
        if (FindStaticItem() is { } staticItem)
        {
            ShopManager.instance.SetActiveDynamicBundleName("");
            ShopManager.instance.SetStartActiveDynamicBundleTime(0);
            UserManager.instance.ResetSmartShopCategory(name!);
            return staticItem;
        }
        if (dynamicBundleItems == null)
            return null;
        var start = now;
        if (FindLastActiveDynamicData(out var sale, out var model))
        {
            if (HasExpired(sale, model))
                start = model.cooldownTimestamp + sale.cooldownTime;
            else if (PrerequisiteHelper.CheckPrerequisites(sale.prereqs) && Build(sale, model) is { } item)
                return item;
        }
        if (TryChangeBundle())
            start = now;
        return FindNextSmartSaleConfig(GetDynamicSaleBundle(ShopManager.instance.GetActiveDynamicBundleName()), start, out sale, out model)
            ? Build(sale, model)
            : null;
    }

    private BaseShopItemConfig? FindStaticItem() => (staticBundleItems ?? [])
        .Select(bundle => bundle?.GetShopItemConfigAndSetCategory(name!))
        .FirstOrDefault(item => item != null && PrerequisiteHelper.CheckPrerequisites(item.GetPrerequisites()));

    private BaseShopItemConfig? Build(SmartShopSaleConfig sale, TimedShopItemModel model) =>
        sale.BuildShopItemConfig(name!, model, templateShopItemConfig as DynamicShopItemConfig);
}
