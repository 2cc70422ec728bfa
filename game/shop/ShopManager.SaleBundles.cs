using Halvix;
using Moonforge.Session;

namespace Moonforge.Shop;

/// <summary>Which sale bundle is on, and since when.</summary>
public sealed partial class ShopManager
{
    public const string ACTIVE_DYNAMIC_SALE_BUNDLE_NAME = "ActiveDynamicSaleBundleName";
    public const string ACTIVE_DYNAMIC_SALE_BUNDLE_TIMESTAMP = "ActiveDynamicSaleBundleTimestamp";

    /// <summary>The timer that tells when the player last saw the sales.</summary>
    public const string LAST_SEEN_DYNAMIC_SALE_KEY = "LastSeenDynamicSaleInShop";

    public string? GetActiveDynamicBundleName() => UserManager.instance.GetTag(ACTIVE_DYNAMIC_SALE_BUNDLE_NAME);

    public void SetActiveDynamicBundleName(string bundleName) => UserManager.instance.SetTag(ACTIVE_DYNAMIC_SALE_BUNDLE_NAME, bundleName);

    public int GetStartActiveDynamicBundleTime() => UserManager.instance.GetTimer(ACTIVE_DYNAMIC_SALE_BUNDLE_TIMESTAMP);

    public void SetStartActiveDynamicBundleTime(int time) => UserManager.instance.SetTimer(ACTIVE_DYNAMIC_SALE_BUNDLE_TIMESTAMP, time);

    /// <summary>Whether a bundle isn't the present one, or has been for its time.</summary>
    public bool HasActiveDynamicBundleExpired(string? categoryName, string? bundleName)
    {
        if (string.IsNullOrEmpty(bundleName) || bundleName != GetActiveDynamicBundleName() || GetStartActiveDynamicBundleTime() < 1
            || (GetShopCategoryConfig(categoryName) as DynamicShopCategoryConfig)?.GetDynamicSaleBundle(bundleName) is not { } bundle)
        {
            return true;
        }
        SetStartActiveDynamicBundleTime(TimeHelper.CorrectStart(GetStartActiveDynamicBundleTime()));
        return TimeHelper.GetTimeElapsedSinceEvent(GetStartActiveDynamicBundleTime()) >= bundle.duration;
    }

    /// <summary>Sales begin anew.</summary>
    public void ResetDynamicBundles() => m_categories.OfType<DynamicShopCategoryConfig>().ToList().ForEach(ResetDynamicBundle);

    public void ResetDynamicBundle(DynamicShopCategoryConfig category)
    {
        RemoveShopItemConfigs(category.name!);
        UserManager.instance.ResetSmartShopCategory(category.name!);
        SetActiveDynamicBundleName("");
        SetStartActiveDynamicBundleTime(0);
    }
}
