using Moonforge.Content;
using Moonforge.Core;

namespace Moonforge.Purchases;

/// <summary>
/// Talks to the device's store: opens it, again and again if it must, and hands each purchase that it delivers to who
/// waits for it, or to the queue.
/// </summary>
public sealed partial class IAPPlatformManager : BaseManager<IAPPlatformManager>, IStoreListener
{
    /// <summary>So many seconds the start of the game waits for the store.</summary>
    private const float START_WAIT = 3;

    private const float RETRY_DELAY = 10;

    private readonly List<StoreProduct> m_productsToSell = [];
    private IReadOnlyList<StoreProduct>? m_products;
    private bool m_failedInitialization;

    /// <summary>The store has opened, but only after the game stopped waiting for it.</summary>
    public static event Action? lateInitialization;

    /// <summary>The way to the store; the program sets it before the scene starts.</summary>
    public static IStore? store { get; set; }

    public bool initialized { get; private set; }

    /// <summary>Nobody needs to wait for the store any more, however it stands.</summary>
    public bool hasDeferredInitialization { get; private set; }

    /// <summary>The subscriptions that the player has at the store.</summary>
    public Dictionary<string, StoreSubscription> currentSubscriptionInfosByProductId { get; } = [];

    public IEnumerator<Wait> Initialize(IEnumerable<IAPBundleConfig> iapConfigs)
    {
        if (store == null)
        {
            GoWithoutStore();
            yield break;
        }
        m_productsToSell.AddRange(iapConfigs.Select(bundle => new StoreProduct
        {
            id = bundle.productId,
            type = bundle.type.GetStoreProductType(),
            title = GetTitle("ShopItemTitle_" + bundle.name),
            realMoneyValue = bundle.realMoneyValue,
        }));
        StartStore();
        var end = Clock.RealTime + START_WAIT;
        while (!initialized && !m_failedInitialization && Clock.RealTime < end)
            yield return Wait.NextFrame;
        hasDeferredInitialization = true;
        if (!initialized)
            StartSteps(DeferredInitializationStatePoll());
    }

    public void GoWithoutStore() => hasDeferredInitialization = true;

    /// <summary>What the store sells; null until it has opened.</summary>
    public IReadOnlyList<StoreProduct>? GetProducts() => m_products;

    public StoreSubscription? GetCurrentSubscriptionInfo(string? productId) =>
        string.IsNullOrEmpty(productId) ? null : currentSubscriptionInfosByProductId.GetValueOrDefault(productId);

    /// <summary>Asks the store anew how all subscriptions stand.</summary>
    public void UpdateSubscriptionInfos()
    {
        foreach (var product in m_products ?? [])
            UpdateSubscriptionInfoForProductId(product.id);
    }

    public void UpdateSubscriptionInfoForProductId(string productId)
    {
        if (FindProduct(productId) is not { type: StoreProductType.Subscription })
            return;
        if (store!.GetSubscription(productId) is { } subscription)
            currentSubscriptionInfosByProductId[productId] = subscription;
        else
            currentSubscriptionInfosByProductId.Remove(productId);
    }

    void IStoreListener.OnInitialized(IReadOnlyList<StoreProduct> products)
    {
        if (products.Count == 0)
        {
            Log.Error("The store failed to initialize: it has no products.", this);
            m_failedInitialization = true;
            return;
        }
        m_products = products;
        UpdateSubscriptionInfos();
        initialized = true;
    }

    void IStoreListener.OnInitializeFailed(string reason)
    {
        Log.Warning($"The store failed to initialize: {reason}", this);
        m_failedInitialization = true;
    }

    protected override void OnCreated() => SubscriptionManager.subscriptionModifiedEvent += OnSubscriptionModified;

    protected override void OnDestroyed() => SubscriptionManager.subscriptionModifiedEvent -= OnSubscriptionModified;

    private StoreProduct? FindProduct(string? productId) => m_products?.FirstOrDefault(product => product.id == productId);

    private static string GetTitle(string key) =>
        LocalizationManager.instance.HasText(key) ? LocalizationManager.instance.GetText(key) : "";

    private void StartStore()
    {
        m_failedInitialization = false;
        store!.Start(m_productsToSell, this);
    }

    private IEnumerator<Wait> DeferredInitializationStatePoll()
    {
        yield return Wait.Until(() => initialized || m_failedInitialization);
        yield return StartSteps(RetryInitializationPeriodically());
        lateInitialization.Raise();
    }

    private IEnumerator<Wait> RetryInitializationPeriodically()
    {
        while (m_failedInitialization)
        {
            StartStore();
            yield return Wait.Until(() => initialized || m_failedInitialization);
            if (m_failedInitialization)
                yield return Wait.RealSeconds(RETRY_DELAY);
        }
    }

    private void OnSubscriptionModified(SubscriptionConfig subscriptionConfig)
    {
        if (subscriptionConfig.GetProductId() is { } productId && !SubscriptionManager.instance.IsSubscriptionActive(subscriptionConfig))
            currentSubscriptionInfosByProductId.Remove(productId);
    }
}
