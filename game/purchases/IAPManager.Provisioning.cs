using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Platform;
using Moonforge.Session;
using Moonforge.Views;

namespace Moonforge.Purchases;

/// <summary>
/// From the payment to the goods: the backend checks the purchase, the player gets the rewards, a save holds them, and only
/// then the store may forget the purchase. Whatever ends on the way begins again when the store delivers it again.
/// </summary>
public sealed partial class IAPManager
{
    /// <summary>Paid for, but not to be had now: they wait for the next start, or for the player to ask again.</summary>
    private readonly List<IAPPurchase> m_stuckPurchases = [];

    private readonly List<IReward> m_unpackedRewards = [];

    private bool m_pendingProvisionInProgress;
    private bool m_canShowProcessingPurchasesAlert = true;
    private ConfirmDialog? m_processingPurchasesAlert;

    /// <summary>What the store has delivered by itself.</summary>
    public Queue<IAPPurchase> pendingProvisionQueue { get; } = [];

    public bool IsHandling(string transactionId) =>
        m_pendingPurchase?.transactionId == transactionId || pendingProvisionQueue.Any(purchase => purchase.transactionId == transactionId);

    /// <summary>Whether the player has already paid for a product. Then it is fetched instead of bought once more.</summary>
    private bool TryResumePurchase(string productId)
    {
        foreach (var purchase in m_stuckPurchases.FindAll(purchase => purchase.productId == productId))
        {
            m_stuckPurchases.Remove(purchase);
            if (!IsHandling(purchase.transactionId!))
                pendingProvisionQueue.Enqueue(purchase);
        }
        return pendingProvisionQueue.Any(purchase => purchase.productId == productId);
    }

    private void TakeNextPurchase()
    {
        CountGrantedPurchases();
        if (!pendingProvisionQueue.TryDequeue(out m_pendingPurchase))
            return;
        if (GetBundleConfigByProductId(m_pendingPurchase.productId) == null)
        {
            Log.Error($"There is no bundle for {m_pendingPurchase.productId}, which the player has paid for.", this);
            OnPurchaseComplete(isOver: false);
            return;
        }
        if (m_pendingPurchase.productType != IAPType.Subscription && m_canShowProcessingPurchasesAlert)
        {
            m_canShowProcessingPurchasesAlert = false;
            m_processingPurchasesAlert = DialogHelper.DisplayAlertDialog("ProcessingPurchases");
        }
        m_pendingProvisionInProgress = true;
        ProvisionRewards();
    }

    private void ProvisionRewards()
    {
        Log.Info($"ProvisionRewards {m_pendingPurchase!.productId}", this);
        var bundle = GetBundleConfigByProductId(m_pendingPurchase.productId)!;
        IAPPlatformManager.instance.ProvisionRewards(bundle, m_pendingPurchase, (success, results) =>
        {
            if (success)
                StartSteps(FinalizeProvision(m_pendingPurchase, bundle));
            else
                OnProvisionFailure(results?.GetValueOrDefault("ErrorMessage") as string ?? "", results?.ContainsKey("ForceConsume") == true);
        });
    }

    /// <summary>Grants and saves, as often as it takes until a save holds what was granted.</summary>
    private IEnumerator<Wait> FinalizeProvision(IAPPurchase purchase, IAPBundleConfig bundle)
    {
        EconomyAnalyticsEvent? transaction = null;
        UserModel? owner = null;
        while (!purchase.succeeded)
        {
            // Nothing may come between the grant and its save, and what was bought at home waits there.
            while (!GameManager.IsReady() || SessionManager.instance.savingUser
                || (purchase.gameMode == GameMode.Default && GameManager.instance.gameMode != GameMode.Default))
            {
                yield return Wait.NextFrame;
            }
            var user = UserManager.instance.GetDefaultGameModeUser()!;
            // A restart of the session brings back the state of the last save, which may lack the rewards.
            if (user != owner && user.realMoneyCacheData?.Exists(known => known.transactionId == purchase.transactionId) != true)
            {
                if (FindRewards(bundle) is not { } rewards)
                {
                    Log.Error($"There is nothing to grant for {purchase.productId}, which the player has paid for.", this);
                    OnPurchaseComplete(isOver: false);
                    yield break;
                }
                transaction = Grant(purchase, bundle, rewards);
            }
            owner = user;
            yield return SessionManager.instance.SaveUserImmediately(() => purchase.succeeded = true);
        }
        if (transaction != null && !purchase.isRestorePurchase)
        {
            AnalyticsHelper.TrackEvent(transaction);
            AnalyticsHelper.TrackSuccessfulPurchase(bundle, purchase);
        }
        Consume();
    }

    /// <param name="reason">What the player is told.</param>
    /// <param name="forceConsume">The player has the rewards already, only the store doesn't know.</param>
    private void OnProvisionFailure(string reason, bool forceConsume)
    {
        AnalyticsHelper.TrackReceiptFailedPurchase(m_pendingPurchase!, reason);
        if (reason != "")
            Log.Error($"ProvisionFailure: {reason}", this);
        if (forceConsume)
        {
            var productId = m_pendingPurchase!.productId!;
            Consume();
            SendErrorLog("ProvisioningError", new()
            {
                ["ProductID"] = productId,
                ["ErrorName"] = "ForcedConsumption",
                ["ErrorMessage"] = "A failed transaction had to be consumed by force.",
            });
            return;
        }
        var texts = LocalizationManager.instance;
        DialogHelper.DisplayConfirmDialog(new ConfirmDialog.Options
        {
            titleText = texts.GetPrefixedText("AlertTitle_", "PurchaseProvisioningFailed"),
            messageText = texts.GetPrefixedText("AlertMessage_", "PurchaseProvisioningFailed", new Dictionary<string, string> { ["error"] = reason }),
            acceptButtonCallback = () => SessionManager.instance.SaveUserImmediately(Restart, forceSave: true),
        });
        OnPurchaseComplete(isOver: false);

        static void Restart() => GameManager.instance.StartSteps(GameManager.instance.HardRestart());
    }

    private void Consume() =>
        IAPPlatformManager.instance.ConsumeProduct(m_pendingPurchase!.productId, OnConsumeSuccess, OnConsumeFailure);

    private void OnConsumeSuccess()
    {
        if (m_pendingProvisionInProgress && !m_canShowProcessingPurchasesAlert)
            Unpack(m_pendingPurchase!);
        OnPurchaseComplete(isOver: true);
    }

    /// <summary>Puts a delivery to the others, and shows all of them after the last one.</summary>
    private void Unpack(IAPPurchase purchase)
    {
        var known = UserManager.instance.GetDefaultGameModeUser()?.realMoneyCacheData?.Find(known => known.transactionId == purchase.transactionId);
        m_unpackedRewards.AddRange(known?.rewards ?? []);
        if (pendingProvisionQueue.Count > 0)
            return;
        if (m_processingPurchasesAlert.Exists())
            m_processingPurchasesAlert.Close(skipTween: true);
        DialogHelper.DisplayPurchaseCompletedConfirmDialog("PurchasesProcessed", RewardHelper.CombineRewards(m_unpackedRewards));
        m_unpackedRewards.Clear();
    }

    private void OnConsumeFailure(string reason)
    {
        DialogHelper.DisplayAlertDialog("PurchaseConsumptionFailed", new Dictionary<string, string> { ["error"] = reason });
        Log.Error($"ConsumeFailure: {reason}", this);
        OnPurchaseComplete(isOver: true);
    }
}
