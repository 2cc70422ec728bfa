using Halvix;
using Moonforge.Core;
using Moonforge.Production;
using Moonforge.Rules;
using Moonforge.Shop;

namespace Moonforge.Purchases;

/// <summary>
/// Sells for real money: knows the bundles, and sees one purchase at a time through, from the tap until the player has the
/// goods. What the store delivers by itself waits in a queue.
/// </summary>
public sealed partial class IAPManager : BaseManager<IAPManager>
{
    private List<IAPBundleConfig> m_limitedBundles = [];
    private IReadOnlyList<StoreProduct>? m_products;
    private double m_lastResetTime;

    /// <summary>The prices are known, after the game has started without them.</summary>
    public static event Action? lateInitialization;

    public bool initialized { get; private set; }

    public IAPConfig? config { get; private set; }

    public List<IAPBundleConfig> bundleConfigs { get; } = [];

    /// <summary>The first bundle of each name.</summary>
    public Dictionary<string, IAPBundleConfig> bundleConfigsByName { get; } = [];

    public IEnumerator<Wait> PreInitialize()
    {
        config = ConfigManager.instance.GetConfig<IAPConfig>();
        if (IsConfigMissing(config, "in-app purchase"))
            yield break;
        foreach (var bundle in config.GetBundleConfigs())
            AddBundle(bundle);
        m_limitedBundles = bundleConfigs.FindAll(bundle => bundle.purchaseCountReset != null);
        yield return Wait.NextFrame;
    }

    public IEnumerator<Wait> Initialize()
    {
        var platform = IAPPlatformManager.instance;
        if (config is not { disabled: false })
        {
            platform.GoWithoutStore();
            initialized = true;
            yield break;
        }
        yield return StartSteps(platform.Initialize(bundleConfigs));
        RebuildRealMoneySpentCounter();
        Log.Warning("IAP Store Promotion is disabled in iap.json", this);
        TakeProducts();
    }

    public List<IAPBundleConfig> GetBundleConfigs() => bundleConfigs;

    public IAPBundleConfig? GetBundleConfig(string? bundleName)
    {
        if (!string.IsNullOrEmpty(bundleName))
            return bundleConfigsByName.GetValueOrDefault(bundleName);
        Log.Warning("Cannot get bundle config; bundleName is null or empty.", this);
        return null;
    }

    public IAPBundleConfig? GetBundleConfigByProductId(string? productId) => bundleConfigs.Find(bundle => bundle.productId == productId);

    /// <summary>The bundle for a price in cents that the game has worked out.</summary>
    public IAPBundleConfig? GetDynamicIAPBundleForPrice(int price) => config?.GetDynamicIAPBundleNameForPrice(price);

    public bool IsDynamicBundleName(string? bundleName) => config?.IsDynamicBundleName(bundleName) == true;

    /// <summary>The product as the store sells it; null until the store has opened.</summary>
    public StoreProduct? GetProduct(string? productId) => m_products?.FirstOrDefault(product => product.id == productId);

    /// <summary>Whether the store has it and its conditions are met.</summary>
    public bool IsBundleActive(IAPBundleConfig bundleConfig) =>
        GetProduct(bundleConfig.productId) != null && PrerequisiteHelper.CheckPrerequisites(bundleConfig.prereqs);

    /// <summary>In dollars; 0 for a bundle that there isn't.</summary>
    public decimal GetRealMoneyPrice(string? bundleName) => (decimal)((GetBundleConfig(bundleName)?.realMoneyValue ?? 0) / 100f);

    /// <summary>The price in the player's own currency; empty while the store hasn't told it.</summary>
    public string GetFormattedProductPrice(string? bundleName) => GetProduct(GetBundleConfig(bundleName)?.productId) is { } product
        ? StringUtil.FormatPrice(product.isoCurrencyCode, product.localizedPriceString)
        : "";

    /// <summary>The shop item that sells a bundle.</summary>
    public IAPShopItemConfig? GetShopItemConfig(string? iapBundleName) => string.IsNullOrEmpty(iapBundleName)
        ? null
        : ShopManager.instance.GetShopItemConfigsOfType<IAPShopItemConfig>().Find(item => item.GetIAPBundleName() == iapBundleName);

    /// <summary>Stores promote nothing in this build.</summary>
    public void UpdateIAPPromotedVisibility() { }

    protected override void OnCreated() => IAPPlatformManager.lateInitialization += OnLateInitialization;

    protected override void OnDestroyed() => IAPPlatformManager.lateInitialization -= OnLateInitialization;

    protected override void OnUpdate()
    {
        if (!GameManager.IsReady())
            return;
        if (Clock.RealTime >= m_lastResetTime + 1)
        {
            m_lastResetTime = Clock.RealTime;
            PurchasableItemConfigHelper.ResetPurchaseCounters(m_limitedBundles);
        }
        // What an event's player has is gone with the event. Who comes back is greeted first: behind a dialog nobody would be.
        if (initialized && m_pendingPurchase == null && GameManager.instance.gameMode == GameMode.Default
            && !IdleManager.instance.isPlayerAway)
        {
            TakeNextPurchase();
        }
    }

    private void AddBundle(IAPBundleConfig bundle)
    {
        bundleConfigs.Add(bundle);
        if (!bundleConfigsByName.TryAdd(bundle.name ?? "", bundle))
            Log.Warning($"Duplicate bundle name {bundle.name}", this);
        if (bundle.isStorePromoted)
            Log.Error($"Promotional purchases are unsupported. Triggered by IAPBundleConfig \"{bundle.name}\".", this);
        bundle.GetPrerequisites();
        foreach (var reward in bundle.rewards ?? [])
            reward?.SetIsInAppPurchase(true);
    }

    private void OnLateInitialization()
    {
        TakeProducts();
        lateInitialization.Raise();
    }

    private void TakeProducts()
    {
        m_products = IAPPlatformManager.instance.GetProducts();
        initialized = IAPPlatformManager.instance.initialized;
        Log.Info("IAPManager initialized.", this);
    }
}
