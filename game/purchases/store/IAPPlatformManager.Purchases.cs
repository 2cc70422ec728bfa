using Moonforge.Core;
using Moonforge.Session;

namespace Moonforge.Purchases;

/// <summary>Buying, provisioning, confirming and restoring, one of a kind at a time.</summary>
public sealed partial class IAPPlatformManager
{
    private const float RESTORATION_FLAG_DELAY = 15;

    private readonly List<IAPPurchase> m_knownPendingPurchases = [];
    private string? m_purchasedProductId;
    private Action<StorePurchase>? m_purchaseSuccessCallback;
    private Action<string>? m_purchaseFailureCallback;
    private bool m_isRestoringTransactions;

    public void PurchaseProduct(IAPBundleConfig? bundleConfig, Action<StorePurchase> successCallback, Action<string> failureCallback)
    {
        var refusal = !initialized ? "IAP backend has not been initialized. Cannot make purchase."
            : m_purchaseSuccessCallback != null ? "Another purchase is pending."
            : bundleConfig == null ? "IAPBundleConfig was null. Cannot make purchase."
            : !bundleConfig.type.IsSupported() ? $"Unsupported type, purchase aborted: {bundleConfig.type}"
            : null;
        if (refusal != null)
        {
            Log.Warning(refusal, this);
            failureCallback(refusal);
            return;
        }
        m_purchasedProductId = bundleConfig!.productId;
        m_purchaseSuccessCallback = successCallback;
        m_purchaseFailureCallback = failureCallback;
        InitiatePurchase(bundleConfig.productId, bundleConfig.type);
    }

    /// <summary>Lets the store forget a purchase whose goods the player has. The answer comes at once.</summary>
    public void ConsumeProduct(string? productId, Action successCallback, Action<string> failureCallback)
    {
        var refusal = !initialized ? "IAP backend has not been initialized."
            : string.IsNullOrEmpty(productId) ? "Product ID was empty."
            : FindProduct(productId) == null ? "Failed to get product definition."
            : null;
        if (refusal != null)
        {
            Log.Warning(refusal, this);
            failureCallback(refusal);
            return;
        }
        store!.Confirm(productId!);
        successCallback();
    }

    /// <summary>What the store delivers in the next seconds counts as restored.</summary>
    public void RestoreTransactions(Action<bool>? callback)
    {
        if (!initialized)
        {
            Log.Warning("Failed to restore purchases, could not get store extensions.", this);
            callback.Raise(false);
            return;
        }
        m_isRestoringTransactions = true;
        store!.Restore(isStarted =>
        {
            if (isStarted)
                StartSteps(DeferredClearRestorationFlag());
            else
                m_isRestoringTransactions = false;
            callback.Raise(isStarted);
        });
    }

    /// <summary>Lets the backend check a purchase. A failure says what it knows: a message, or that the store should forget the purchase.</summary>
    public void ProvisionRewards(
        IAPBundleConfig bundleConfig, IAPPurchase? pendingPurchase, Action<bool, Dictionary<string, object>?> callback)
    {
        if (pendingPurchase == null)
            callback(false, new() { ["ErrorMessage"] = "Pending purchase was null." });
        else
            StartSteps(Provision(bundleConfig, pendingPurchase, callback));
    }

    void IStoreListener.ProcessPurchase(StorePurchase purchase)
    {
        if (IAPManager.instance.IsHandling(purchase.transactionId))
            return;
        if (m_purchaseSuccessCallback is { } callback && purchase.productId == m_purchasedProductId)
        {
            ResetPurchaseCallbacks();
            callback(purchase);
            return;
        }
        var delivered = new IAPPurchase
        {
            productId = purchase.productId,
            productType = FindProduct(purchase.productId)?.type.GetHalvixProductType() ?? IAPType.None,
            isRestorePurchase = m_isRestoringTransactions,
            context = m_isRestoringTransactions ? "RestorePurchase" : "DeferredProvision",
        };
        delivered.SetProof(purchase);
        m_knownPendingPurchases.Add(delivered);
        IAPManager.instance.pendingProvisionQueue.Enqueue(delivered);
    }

    void IStoreListener.OnPurchaseFailed(string productId, string reason)
    {
        var callback = m_purchaseFailureCallback;
        ResetPurchaseCallbacks();
        callback.Raise($"Purchase failed: {reason}");
    }

    private void InitiatePurchase(string productId, IAPType iapType)
    {
        var subscriptions = SubscriptionManager.instance;
        var wanted = iapType == IAPType.Subscription ? subscriptions.GetSubscriptionConfigByProductId(productId) : null;
        var running = subscriptions.GetActiveSubscriptionConfigForGroup(wanted?.subscriptionGroup);
        store!.Buy(productId, running?.name == wanted?.name ? null : running?.GetProductId());
    }

    private IEnumerator<Wait> Provision(
        IAPBundleConfig bundleConfig, IAPPurchase purchase, Action<bool, Dictionary<string, object>?> callback)
    {
        var backend = PlayFabManager.instance;
        var isProvisioned = !backend.IsEnabled();
        PlayFabError? error = null;
        // A new session forgets what the last one has asked for.
        while (!isProvisioned && error == null)
        {
            while (!GameManager.IsReady() || !backend.IsClientLoggedIn())
                yield return Wait.NextFrame;
            yield return backend.StartSteps(backend.ProvisionPurchase(
                purchase.purchaseData!, purchase.validationCode!, () => isProvisioned = true));
            error = backend.provisionPurchaseError;
        }
        if (isProvisioned)
        {
            UpdateSubscriptionInfoForProductId(bundleConfig.productId);
            callback(true, null);
        }
        else if (error!.Error != PlayFabErrorCode.ReceiptAlreadyUsed)
        {
            callback(false, null);
        }
        else
        {
            callback(false, m_knownPendingPurchases.Remove(purchase) ? new() { ["ForceConsume"] = 1 } : []);
        }
    }

    private IEnumerator<Wait> DeferredClearRestorationFlag()
    {
        yield return Wait.RealSeconds(RESTORATION_FLAG_DELAY);
        m_isRestoringTransactions = false;
    }

    private void ResetPurchaseCallbacks()
    {
        m_purchasedProductId = null;
        m_purchaseSuccessCallback = null;
        m_purchaseFailureCallback = null;
    }
}
