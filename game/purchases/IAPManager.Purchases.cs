using Moonforge.Core;
using Moonforge.Platform;
using Moonforge.Session;
using Moonforge.Shop;

namespace Moonforge.Purchases;

/// <summary>What the player buys, up to the store's answer, and the end of every purchase.</summary>
public sealed partial class IAPManager
{
    private const int DEFAULT_RESTORE_COOLDOWN = 60;

    private IAPPurchase? m_pendingPurchase;
    private double m_nextRestoreTime;

    /// <summary>Whether a purchase is under way. Meanwhile no other can begin.</summary>
    public bool HasPendingPurchase() => m_pendingPurchase != null;

    /// <summary>
    /// Lets the player buy a bundle. Its callback comes once the purchase is over, however it ends; a purchase that can't
    /// begin has none.
    /// </summary>
    /// <param name="bundleName">What the store sells.</param>
    /// <param name="context">Where the player has bought it.</param>
    /// <param name="callback">Tells how it ended.</param>
    /// <param name="shopItem">What the player gets for it, since several offers may share a bundle. The first of them unless given.</param>
    public void Purchase(string? bundleName, string? context, IAPPurchaseDelegate? callback, IAPShopItemConfig? shopItem = null)
    {
        if (m_pendingPurchase != null)
        {
            Refuse(bundleName, "Pending purchase in progress");
        }
        else if (GetBundleConfig(bundleName) is not { } bundle)
        {
            Refuse(bundleName, "Bundle config not found");
        }
        else if (!TryResumePurchase(bundle.productId))
        {
            m_pendingPurchase = new()
            {
                productId = bundle.productId,
                gameMode = GameManager.instance.gameMode,
                context = context,
                purchaseCallback = callback,
            };
            PurchaseFunnel.TrackStart(bundle);
            AnalyticsHelper.TrackStartPurchase(bundle, context, 1);
            StartSteps(AskStore(bundle, shopItem ?? GetShopItemConfig(bundleName)));
        }
    }

    /// <summary>Asks the store for what was bought earlier; now and then only.</summary>
    public void RestoreTransactions(Action<bool>? callback)
    {
        if (Clock.RealTime < m_nextRestoreTime)
        {
            callback.Raise(false);
            return;
        }
        m_nextRestoreTime = Clock.RealTime + (config?.restoreTransactionsCooldown ?? DEFAULT_RESTORE_COOLDOWN);
        IAPPlatformManager.instance.RestoreTransactions(callback);
    }

    /// <summary>Keeps what the player is about to pay for, and only then asks the store.</summary>
    private IEnumerator<Wait> AskStore(IAPBundleConfig bundle, IAPShopItemConfig? shopItem)
    {
        var platform = IAPPlatformManager.instance;
        if (platform.initialized)
        {
            KeepRewards(bundle, shopItem);
            var isKept = false;
            yield return SessionManager.instance.SaveUserImmediately(() => isKept = true, forceSave: true);
            if (!isKept)
            {
                OnPurchaseFailure("The purchase could not be saved.");
                yield break;
            }
        }
        platform.PurchaseProduct(bundle, OnPurchaseSuccess, OnPurchaseFailure);
    }

    private void OnPurchaseSuccess(StorePurchase purchase)
    {
        Log.Info("OnPurchaseSuccess", this);
        m_pendingPurchase!.SetProof(purchase);
        PurchaseFunnel.TrackEnd(GetBundleConfigByProductId(purchase.productId));
        ProvisionRewards();
    }

    private void OnPurchaseFailure(string error)
    {
        Log.Info($"OnPurchaseFailure {error}", this);
        AnalyticsHelper.TrackFailedPurchase(error);
        var productId = m_pendingPurchase!.productId;
        PurchaseFunnel.TrackEnd(GetBundleConfigByProductId(productId), error);
        SendErrorLog("IAPPurchaseError", new() { ["productId"] = productId ?? "", ["error"] = error });
        OnPurchaseComplete(isOver: true);
    }

    /// <summary>Frees the way for the next purchase, then tells who waits for this one.</summary>
    /// <param name="isOver">The store won't deliver it again.</param>
    private void OnPurchaseComplete(bool isOver)
    {
        var purchase = m_pendingPurchase!;
        m_pendingPurchase = null;
        m_pendingProvisionInProgress = false;
        m_canShowProcessingPurchasesAlert |= pendingProvisionQueue.Count == 0;
        // It may have been delivered again since it got stuck.
        m_stuckPurchases.RemoveAll(stuck => stuck.transactionId == purchase.transactionId);
        if (isOver)
            ForgetRewards(purchase);
        else
            m_stuckPurchases.Add(purchase);
        ClearPendingProduct(purchase.productId!);
        SessionManager.instance.SaveUser();
        var callbacks = purchase.purchaseCallback;
        purchase.purchaseCallback = null;
        callbacks.RaiseEach(callback => callback(purchase));
    }

    private void Refuse(string? bundleName, string reason)
    {
        Log.Warning(reason, this);
        if (EnvironmentManager.instance.environmentName == "pivora")
            SendErrorLog("IAPPurchaseError", new() { ["bundleName"] = bundleName ?? "", ["error"] = reason });
    }

    private static void SendErrorLog(string message, Dictionary<string, string> fields) =>
        LogManager.instance.SendLog(message, Environment.StackTrace, LogType.Error, fields);
}
