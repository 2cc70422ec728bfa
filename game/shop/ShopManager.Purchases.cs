using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Platform;
using Moonforge.Purchases;
using Moonforge.Session;
using Moonforge.Views;
using Moonforge.Workers;

namespace Moonforge.Shop;

/// <summary>Every purchase of an item goes through here.</summary>
public sealed partial class ShopManager
{
    /// <summary>Gets what was really granted.</summary>
    public delegate void PurchaseSuccessDelegate(IShopItemConfig item, List<IReward>? rewards);

    public static event Action<IShopItemConfig>? purchaseStartEvent;

    /// <summary>The player has the rewards of an item, and they count.</summary>
    public static event Action<IShopItemConfig>? purchaseCompleteEvent;

    /// <summary>Sells an item, after a question when that is wanted.</summary>
    public void PurchaseShopItem(
        IShopItemConfig? item, PurchaseSuccessDelegate? onPurchaseSuccess = null, string? context = null, bool showPopup = false)
    {
        switch (item)
        {
            case null:
                Log.Warning("Cannot purchase shop item; shopItemConfig is not set.", this);
                return;
            case PurchasableShopItemConfig purchasable when purchasable.GetCost() != null:
                PurchaseWithResource(purchasable, onPurchaseSuccess, context, showPopup);
                break;
            case PurchasableShopItemConfig:
                Fulfil(item, null, GetShopItemPurchaseEconomyEvent(item), onPurchaseSuccess);
                break;
            case IAPShopItemConfig iapItem:
                PurchaseIAP(iapItem, onPurchaseSuccess, context);
                break;
            default:
                Log.Error($"Cannot purchase shop item; {item.GetType().Name} is not supported", this);
                return;
        }
        AnalyticsHelper.TrackNavActionEvent(
            ViewManager.instance.activeScreen?.GetType().Name ?? "Gameboard", item.GetName(),
            (item as IAPShopItemConfig)?.GetIAPBundleName(), AnalyticsHelper.NAV_ACTION_CLICKED);
    }

    /// <summary>For those who have asked already.</summary>
    public void PurchaseNoConfirmation(IShopItemConfig? item, string? context, PurchaseSuccessDelegate? onPurchaseSuccess) =>
        OnPurchaseWithResourceConfirmed(item, onPurchaseSuccess, context);

    public void OnPurchaseWithResourceConfirmed(IShopItemConfig? item, PurchaseSuccessDelegate? onPurchaseSuccess, string? context)
    {
        if (item == null)
            return;
        if (item.GetCost() is not { } cost)
        {
            CancelRebuy(item);
            Log.Warning($"Failed to purchase with resourcesl; cost is not set for {item.GetType().Name} with name {item.GetName()}", this);
            return;
        }
        if (!HasRewards(item))
            return;
        // Whoever taps very fast is asked twice, and nothing else limits what costs nothing.
        if (IsFreeShopItem(item) && !SmartShopSystemHelper.HasCoolddownTimeExpired(item))
            return;
        // It remembers the balances, so it has to come before the payment.
        var transaction = GetShopItemPurchaseEconomyEvent(item);
        if (cost.TryDeduct())
        {
            Fulfil(item, cost, transaction, onPurchaseSuccess);
            return;
        }
        CancelRebuy(item);
        DisplayNotEnoughResources(item, context);
    }

    /// <summary>Whether the player could pay for an item now. Real money isn't counted here.</summary>
    public bool CanPurchaseShopItem(IShopItemConfig? item) => item != null && (item.GetCost() is not ResourceCost cost || cost.Check());

    public bool CanBeRepurchased(IShopItemConfig? item) => SmartShopSystemHelper.CanBeRepurchased(item);

    /// <summary>Whoever doesn't buy once more pays the full price next time.</summary>
    public void CancelRebuy(IShopItemConfig? item) => (item as PurchasableShopItemConfig)?.ResetCostTier();

    public EconomyAnalyticsEvent? GetShopItemPurchaseEconomyEvent(IShopItemConfig? item) => item is not BaseShopItemConfig config ? null : new()
    {
        type = config.GetEconomyEventType(),
        context = config.GetEconomyEventContext(),
        summary = config.GetEconomyEventSummary(),
    };

    /// <summary>Counts a purchase and notes when it was, lets the item's time away begin, and saves.</summary>
    public void RecordSuccessPurchaseStats(IShopItemConfig item)
    {
        var counter = "Purchase_" + item.GetName();
        UserManager.instance.IncrementCounter(counter, GameMode.Default);
        UserManager.instance.SetTimer(counter, TimeManager.instance.GetServerTime(), GameMode.Default);
        if (GameManager.instance.gameMode != GameMode.Default)
            UserManager.instance.IncrementCounter(counter);
        if (item is ITimePeriodShopItemConfig timedItem)
            SmartShopSystemHelper.SetSmartCooldownTimestamp(timedItem, TimeManager.instance.GetServerTime());
        if (CanBeRepurchased(item))
            SessionManager.instance.SaveUser();
        else
            SessionManager.instance.SaveUserImmediately();
    }

    /// <summary>The store has answered. Only what was paid and granted counts.</summary>
    internal void OnPurchaseIAPCompleted(IAPPurchase purchase, IAPShopItemConfig item, PurchaseSuccessDelegate? onPurchaseSuccess)
    {
        if (!purchase.succeeded)
            return;
        RecordSuccessPurchaseStats(item);
        purchaseCompleteEvent.Raise(item);
        onPurchaseSuccess.RaiseEach(handler => handler(item, item.GetRewards()));
    }

    private void PurchaseWithResource(
        PurchasableShopItemConfig item, PurchaseSuccessDelegate? onPurchaseSuccess, string? context, bool showPopup)
    {
        purchaseStartEvent.Raise(item);
        if (showPopup)
            AskFirst(item, () => OnPurchaseWithResourceConfirmed(item, onPurchaseSuccess, context));
        else
            OnPurchaseWithResourceConfirmed(item, onPurchaseSuccess, context);
    }

    private void PurchaseIAP(IAPShopItemConfig item, PurchaseSuccessDelegate? onPurchaseSuccess, string? context)
    {
        if (!HasRewards(item))
            return;
        purchaseStartEvent.Raise(item);
        IAPManager.instance.Purchase(item.GetIAPBundleName(), context, purchase => OnPurchaseIAPCompleted(purchase, item, onPurchaseSuccess), item);
    }

    /// <summary>Nobody pays for what a slip in the tables has left empty.</summary>
    private bool HasRewards(IShopItemConfig item)
    {
        if (item.GetRewards() is { Count: > 0 })
            return true;
        CancelRebuy(item);
        Log.Error($"Cannot purchase shop item; {item.GetName()} has no rewards", this);
        return false;
    }

    private static void AskFirst(PurchasableShopItemConfig item, Action onAccept)
    {
        if (item is PackRewardsShopItemConfig chest)
            DialogHelper.DisplayLootCratePurchaseStartDialog(chest, onAccept);
        else
            DialogHelper.DisplayPurchaseStartedConfirmDialog(item, onAccept);
    }

    /// <summary>The item is paid for: the player gets it.</summary>
    private void Fulfil(IShopItemConfig item, ICost? cost, EconomyAnalyticsEvent? transaction, PurchaseSuccessDelegate? onPurchaseSuccess)
    {
        var rewards = ProcessShopItemPurchase(item);
        RecordSuccessPurchaseStats(item);
        if (transaction != null)
            AnalyticsHelper.TrackEvent(transaction);
        if (cost is ResourceCost { resourceName: ResourceName.PREMIUM } && RewardHelper.HasReward<WorkerCardReward>(rewards))
            AnalyticsHelper.TrackCPEEvent("ADJUST_PLAYER_PURCHASE_CHARACTER_PACK");
        purchaseCompleteEvent.Raise(item);
        onPurchaseSuccess.RaiseEach(handler => handler(item, rewards));
    }

    /// <summary>What was really granted.</summary>
    private static List<IReward>? ProcessShopItemPurchase(IShopItemConfig item)
    {
        var rewards = item.GetRewards();
        RewardHelper.ApplyRewards(rewards);
        (item as PurchasableShopItemConfig)?.ModifyCostTier(1);
        return RewardHelper.GetAppliedRewards(rewards);
    }
}
