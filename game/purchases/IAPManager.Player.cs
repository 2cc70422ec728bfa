using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Platform;
using Moonforge.Rules;
using Moonforge.Session;
using Moonforge.Shop;

namespace Moonforge.Purchases;

/// <summary>What the player's state tells of purchases.</summary>
public sealed partial class IAPManager
{
    private const string IS_PAYER = "isPayer";
    private const string MOST_RECENT_PURCHASE_TIME = "MostRecentPurchaseTime";
    private const string REAL_MONEY_SPENT = "RealMoneySpent";

    public bool GetIsPayer() => UserManager.instance.GetFlag(IS_PAYER, GameMode.Default);

    public bool GetPremiumUser() => GetIsPayer();

    public static string GetBundlePurchaseCounterKey(string? bundleName) => "IAPPurchase_" + bundleName;

    public int GetBundlePurchaseCounter(string? bundleName, GameMode gameMode) =>
        UserManager.instance.GetCounter(GetBundlePurchaseCounterKey(bundleName), gameMode);

    public bool SetBundlePurchaseCounter(string? bundleName, int value, GameMode gameMode) =>
        UserManager.instance.SetCounter(GetBundlePurchaseCounterKey(bundleName), value, gameMode);

    public void IncrementBundlePurchasedCounter(string? bundleName, int increment, GameMode gameMode) =>
        SetBundlePurchaseCounter(bundleName, GetBundlePurchaseCounter(bundleName, gameMode) + increment, gameMode);

    /// <summary>In cents.</summary>
    public int GetRealMoneySpentCounter(GameMode gameMode) => UserManager.instance.GetCounter(REAL_MONEY_SPENT, gameMode);

    public void SetRealMoneySpentCounter(int value, GameMode gameMode) =>
        UserManager.instance.SetCounter(REAL_MONEY_SPENT, value, gameMode);

    public void IncrementRealMoneySpentCounter(int increment, GameMode gameMode) =>
        SetRealMoneySpentCounter(GetRealMoneySpentCounter(gameMode) + increment, gameMode);

    public void SetIsPayer(IAPBundleConfig bundleConfig)
    {
        foreach (var gameMode in GetModesOfPurchase(bundleConfig))
            UserManager.instance.SetFlag(IS_PAYER, true, gameMode);
    }

    public void SetMostRecentPurchaseTime(IAPBundleConfig bundleConfig)
    {
        foreach (var gameMode in GetModesOfPurchase(bundleConfig))
            UserManager.instance.SetTimer(MOST_RECENT_PURCHASE_TIME, TimeManager.instance.GetServerTime(), gameMode);
    }

    /// <summary>What all purchases that were counted come to, in cents.</summary>
    public int CalculateRealMoneySpent(GameMode gameMode) =>
        bundleConfigs.Sum(bundle => Math.Max(0, GetBundlePurchaseCounter(bundle.name, gameMode)) * bundle.realMoneyValue);

    /// <summary>For players who bought something before it was counted.</summary>
    private void RebuildRealMoneySpentCounter()
    {
        const int MISSING = ValidatableUtil.UNDEFINED_INT;
        if (UserManager.instance.GetCounter(REAL_MONEY_SPENT, GameMode.Default, MISSING) != MISSING)
            return;
        var spentInEvents = CalculateRealMoneySpent(GameMode.UserEvent);
        SetRealMoneySpentCounter(CalculateRealMoneySpent(GameMode.Default) + spentInEvents, GameMode.Default);
        if (spentInEvents > 0)
            SetRealMoneySpentCounter(spentInEvents, GameMode.UserEvent);
    }

    /// <summary>Notes what the player is about to pay for. An offer may be another one by the time that it is paid.</summary>
    private void KeepRewards(IAPBundleConfig bundle, IAPShopItemConfig? shopItem)
    {
        var user = UserManager.instance.GetDefaultGameModeUser();
        if (user == null)
            return;
        user.pendingPurchaseProductId = bundle.productId;
        user.pendingPurchases ??= [];
        user.pendingPurchases[bundle.productId] = new() { shopItemName = shopItem?.name, rewards = shopItem?.GetRewards() };
    }

    private static void ForgetRewards(IAPPurchase purchase)
    {
        // Without the store nothing was promised, and what was paid earlier may still come.
        if (!IAPPlatformManager.instance.initialized)
            return;
        var purchases = UserManager.instance.GetDefaultGameModeUser()?.pendingPurchases;
        // Whoever waits for the purchase counts it too.
        if (purchase.purchaseCallback != null || purchases?.GetValueOrDefault(purchase.productId!)?.isGranted != true)
            purchases?.Remove(purchase.productId!);
    }

    /// <summary>What the player was promised, or what the bundle's offer brings now, or else what the bundle itself does.</summary>
    private List<IReward>? FindRewards(IAPBundleConfig bundle)
    {
        var kept = UserManager.instance.GetDefaultGameModeUser()?.pendingPurchases?.GetValueOrDefault(bundle.productId);
        return new[] { kept?.rewards, GetShopItemConfig(bundle.name)?.GetRewards(), bundle.rewards }
            .FirstOrDefault(rewards => rewards is { Count: > 0 });
    }

    /// <summary>Gives the player the rewards, and books the purchase. Both must be in the same save.</summary>
    private EconomyAnalyticsEvent Grant(IAPPurchase purchase, IAPBundleConfig bundle, List<IReward> rewards)
    {
        var transaction = new EconomyAnalyticsEvent
        {
            type = "PurchaseIAP",
            summary = bundle.name,
            context = IsDynamicBundleName(bundle.name) ? "DynamicBundle" : "StaticBundle",
        };
        // First of all the booking: what a reward sets off may save.
        var granted = new List<IReward>();
        Book(purchase, bundle, granted);
        rewards.ForEach(reward => reward?.SetIsInAppPurchase(true));
        RewardHelper.ApplyRewards(rewards);
        granted.AddRange(RewardHelper.GetAppliedRewards(rewards) ?? []);
        return transaction;
    }

    private void Book(IAPPurchase purchase, IAPBundleConfig bundle, List<IReward> rewards)
    {
        if (!GetIsPayer() && PivoraManager.instance.adjustFirstIAP is { } firstPurchaseEvent)
            PivoraManager.instance.AddAnalyticsEvent(firstPurchaseEvent, null);
        IncrementBundlePurchasedCounter(bundle.name, 1, bundle.gameMode);
        PurchasableItemConfigHelper.TryIncrementPurchaseCounters(bundle);
        SetIsPayer(bundle);
        SetMostRecentPurchaseTime(bundle);
        if (!purchase.isRestorePurchase)
        {
            foreach (var gameMode in new[] { GameMode.Default, GameManager.instance.gameMode }.Distinct())
                IncrementRealMoneySpentCounter(bundle.realMoneyValue, gameMode);
        }
        var kept = KeepGranted(bundle);
        UserManager.instance.TryAddRealMoneyCache(bundle, kept.shopItemName, rewards, purchase.transactionId);
    }

    /// <summary>The town hears of every purchase, an event only of its own.</summary>
    private static IEnumerable<GameMode> GetModesOfPurchase(IAPBundleConfig bundle) => new[] { GameMode.Default, bundle.gameMode }.Distinct();

    /// <summary>From here on nothing is owed but the shop's count.</summary>
    private PendingPurchaseModel KeepGranted(IAPBundleConfig bundle)
    {
        var purchases = UserManager.instance.GetDefaultGameModeUser()!.pendingPurchases ??= [];
        if (!purchases.TryGetValue(bundle.productId, out var kept))
            purchases[bundle.productId] = kept = new() { shopItemName = GetShopItemConfig(bundle.name)?.name };
        kept.isGranted = true;
        kept.rewards = null;
        return kept;
    }

    private static void ClearPendingProduct(string productId)
    {
        if (UserManager.instance.GetPendingPurchaseProductId() == productId)
            UserManager.instance.SetPendingPurchaseProductId(null);
    }

    /// <summary>
    /// Lets the shop count what nobody waited for: it was delivered later, or the program ended before it was counted.
    /// </summary>
    private static void CountGrantedPurchases()
    {
        if (UserManager.instance.GetDefaultGameModeUser()?.pendingPurchases is not { Count: > 0 } purchases)
            return;
        foreach (var (productId, purchase) in purchases.Where(entry => entry.Value.isGranted).ToList())
        {
            purchases.Remove(productId);
            ClearPendingProduct(productId);
            CountInShop(purchase.shopItemName);
        }
    }

    private static void CountInShop(string? shopItemName)
    {
        if (string.IsNullOrEmpty(shopItemName))
            return;
        if (ShopManager.instance.GetShopItemConfig(shopItemName) is { } shopItem)
            ShopManager.instance.RecordSuccessPurchaseStats(shopItem);
        else
            UserManager.instance.IncrementCounter("Purchase_" + shopItemName, GameMode.Default);
    }
}
