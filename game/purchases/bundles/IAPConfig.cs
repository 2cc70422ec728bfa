using Moonforge.Content;
using Moonforge.Core;

namespace Moonforge.Purchases;

/// <summary>What the store sells.</summary>
public class IAPConfig
{
    /// <summary>The game does without a store.</summary>
    public bool disabled;

    /// <summary>Files of bundles; true marks one that needs all downloaded content.</summary>
    [ConfigFile("iap_bundles")]
    public Dictionary<string, bool>? bundlesFileNames;

    /// <summary>Stores promote nothing in this build.</summary>
    public IAPStorePromotionConfig? iapStorePromotion;

    /// <summary>Bundles for offers whose worth the game works out, by their price in cents.</summary>
    public SortedDictionary<int, IAPBundleConfig>? dynamicPriceIAPBundles;

    /// <summary>Seconds between two requests to restore what was bought.</summary>
    public float restoreTransactionsCooldown;

    private List<IAPBundleConfig>? m_bundleConfigs;

    /// <summary>All bundles, put together once.</summary>
    public List<IAPBundleConfig> GetBundleConfigs()
    {
        if (m_bundleConfigs != null)
            return m_bundleConfigs;
        m_bundleConfigs = [];
        if (bundlesFileNames == null)
            Log.Error("Cannot get iap bundle configs; bundlesFileNames is null.");
        foreach (var (fileName, needsContent) in bundlesFileNames ?? [])
        {
            if (needsContent && !AssetBundleManager.instance.AreAllBundlesLoaded())
                Log.Info($"Skipping iap bundles config file \"{fileName}\" because asset bundles are not loaded.");
            else
                m_bundleConfigs.AddRange(ReadFile(fileName));
        }
        m_bundleConfigs.AddRange(dynamicPriceIAPBundles?.Values.OfType<IAPBundleConfig>() ?? []);
        return m_bundleConfigs;
    }

    /// <summary>The cheapest bundle that covers a price in cents, or else the dearest.</summary>
    public IAPBundleConfig? GetDynamicIAPBundleNameForPrice(int price)
    {
        if (dynamicPriceIAPBundles == null)
            return null;
        return dynamicPriceIAPBundles.FirstOrDefault(entry => entry.Key >= price && entry.Value != null).Value
            ?? dynamicPriceIAPBundles.LastOrDefault().Value;
    }

    public bool IsDynamicBundleName(string? bundleName) =>
        !string.IsNullOrEmpty(bundleName) && dynamicPriceIAPBundles?.Values.Any(bundle => bundle?.name == bundleName) == true;

    private static IEnumerable<IAPBundleConfig> ReadFile(string fileName)
    {
        var file = ConfigManager.instance.GetConfig<IAPBundlesConfig>("config/iap_bundles", fileName);
        if (file == null)
            Log.Error($"Unable to load iap bundles config file {fileName}.");
        else if (file.bundles == null)
            Log.Warning($"The iap bundles config file {fileName} has no bundles.");
        return (file?.GetIAPBundleConfigs() ?? []).OfType<IAPBundleConfig>();
    }
}
