/*
 * Keeps the shop's items by category and name, the product being bought and the history of
 * real-money purchases, all within the player's documents. The items belong to the mode that is
 * played, while the pending product and the history belong to the main game whatever is played.
 * Changes to the items queue a save here; the other two leave it to the caller. The history is
 * held newest first and within a limit, which the search by time relies on.
 */
using Halvix;
using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Purchases;
using Moonforge.Shop;

namespace Moonforge.Session;

/// <summary>What the shop and the purchases remember of the player.</summary>
public sealed partial class UserManager
{
    /// <summary>
    /// Null without a user, or when there are no categories and none may be created. A created map
    /// is attached to the document at once but not saved here.
    /// </summary>
    public Dictionary<string, Dictionary<string, SmartShopItemModel>>? GetSmartShopItemModelsByCategory(bool createIfEmpty = false)
    {
        var user = GetUser();
        if (user is { smartShopItemModels: null } && createIfEmpty)
            user.smartShopItemModels = [];
        return user?.smartShopItemModels;
    }

    public Dictionary<string, SmartShopItemModel>? GetSmartShopItemModelsByName(string? shopCategory, bool createIfEmpty = false)
    {
        // An empty category name is turned away before anything is created.
        if (string.IsNullOrEmpty(shopCategory) || GetSmartShopItemModelsByCategory(createIfEmpty) is not { } categories)
            return null;
        var items = categories.GetValueOrDefault(shopCategory);
        // Stores the new map in the document as well as returning it, so what callers add to it is
        // kept.
        if (items == null && createIfEmpty)
            categories[shopCategory] = items = [];
        return items;
    }

    public SmartShopItemModel? GetSmartShopItemModel(string shopCategory, string shopItem) =>
        GetSmartShopItemModelsByName(shopCategory)?.GetValueOrDefault(shopItem);

    /// <summary>
    /// Adds the item or replaces the one of the same name. If the category is missing and
    /// createIfEmpty is false, nothing is stored, logged or saved.
    /// </summary>
    public void TryUpdateSmartShopItemModels(string? shopCategory, SmartShopItemModel? smartShopItemModel, bool createIfEmpty = false)
    {
        const string FAILURE = "Failed to add shop item name to user model; ";
        if (smartShopItemModel?.name == null)
        {
            Log.Warning(FAILURE + "smartShopItemModel is not set", this);
        }
        else if (string.IsNullOrEmpty(shopCategory))
        {
            Log.Warning(FAILURE + "shopCategory is not set", this);
        }
        else if (GetSmartShopItemModelsByName(shopCategory, createIfEmpty) is { } items)
        {
            items[smartShopItemModel.name] = smartShopItemModel;
            SessionManager.instance.SaveUser();
        }
    }

    /// <summary>
    /// The category stays, even when its last item goes.
    /// </summary>
    public void RemoveSmartShopItemModel(string shopCategory, string? shopItemName)
    {
        if (string.IsNullOrEmpty(shopItemName) || GetSmartShopItemModelsByName(shopCategory) is not { } items)
            return;
        items.Remove(shopItemName);
        SessionManager.instance.SaveUser();
    }

    public void ResetSmartShopCategory(string shopCategory)
    {
        if (GetSmartShopItemModelsByName(shopCategory) is not { } items)
            return;
        // Empties the map in place, so the category remains and earlier references to the map see
        // it empty.
        items.Clear();
        SessionManager.instance.SaveUser();
    }

    /// <summary>The store product whose purchase has begun and not ended.</summary>
    public string? GetPendingPurchaseProductId() => GetDefaultGameModeUser()?.pendingPurchaseProductId;

    /// <summary>
    /// Null ends the pending state. Only memory changes here.
    /// </summary>
    public void SetPendingPurchaseProductId(string? productId)
    {
        if (GetDefaultGameModeUser() is { } user)
            user.pendingPurchaseProductId = productId;
    }

    /// <summary>Remembers a purchase with real money, newest first, as many as the configuration allows.</summary>
    public bool TryAddRealMoneyCache(
        int realMoneyCost, string? iapName, string? shopItemName, List<IReward>? rewards, string? transactionId = null)
    {
        // Free items, with a cost of 0, never enter the history.
        if (realMoneyCost <= 0 || GetDefaultGameModeUser() is not { } user)
            return false;
        user.realMoneyCacheData ??= [];
        // Inserted at the front, because the cap cuts from the end and must hit the oldest.
        user.realMoneyCacheData.Insert(0, new RealMoneyCacheModel
        {
            timestamp = TimeManager.instance.GetServerTime(),
            realMoneyCost = realMoneyCost,
            iapName = iapName,
            shopItemName = shopItemName,
            rewards = rewards,
            transactionId = transactionId,
        });
        CapRealMoneyCacheData(user.realMoneyCacheData);
        return true;
    }

    /// <summary>
    /// Takes cost and name from the bundle; without a bundle nothing is remembered and the result
    /// is false.
    /// </summary>
    public bool TryAddRealMoneyCache(
        IAPBundleConfig? bundleConfig, string? shopItemName, List<IReward>? rewards, string? transactionId = null) =>
        bundleConfig != null
        && TryAddRealMoneyCache(bundleConfig.realMoneyValue, bundleConfig.name, shopItemName, rewards, transactionId);

    /// <summary>The purchases of the last so many seconds; null when nothing was ever remembered.</summary>
    public List<RealMoneyCacheModel>? GetRealMoneyCachesWithinTimePeriod(int timePeriod)
    {
        if (timePeriod <= 0 || GetDefaultGameModeUser()?.realMoneyCacheData is not { } purchases)
            return null;
        // Stops at the first purchase that is too old, which is right only while the list is
        // newest first. With ages of 10, 50 and 200 seconds and a period of 60, the first two are
        // returned. If all are older the list is empty, not null.
        return [.. purchases
            .Where(purchase => purchase != null)
            .TakeWhile(purchase => TimeHelper.GetTimeElapsedSinceEvent(purchase.timestamp) <= timePeriod)];
    }

    public void ResetRealMoneyCacheData()
    {
        // Null rather than an empty list, so later searches return null until a purchase is added.
        if (GetDefaultGameModeUser() is { } user)
            user.realMoneyCacheData = null;
    }

    /// <summary>
    /// Called by Initialize to restore the order and the limit in a loaded document. Sorting has to
    /// precede the cap, or recent purchases could be cut instead of old ones.
    /// </summary>
    private void PruneRealMoneyCacheData()
    {
        if (GetDefaultGameModeUser() is not { realMoneyCacheData: { } purchases } user)
            return;
        user.realMoneyCacheData = [.. purchases.Where(purchase => purchase != null).OrderByDescending(purchase => purchase.timestamp)];
        CapRealMoneyCacheData(user.realMoneyCacheData);
    }

    private void CapRealMoneyCacheData(List<RealMoneyCacheModel> purchases)
    {
        // Without a configuration one purchase is kept, and a negative limit counts as 0. With a
        // limit of 20 and 23 entries, the 3 from index 20 on are removed.
        var limit = Math.Max(0, GetConfig()?.maxRealMoneyCacheData ?? 1);
        if (purchases.Count > limit)
            purchases.RemoveRange(limit, purchases.Count - limit);
    }
}
