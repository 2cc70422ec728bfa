/*
 * Keeps two tallies per item in the user's counters and timers: a purchase limit that starts anew
 * in a new time window, and a refill count that starts anew when its period is over.
 * TryIncrementPurchaseCounters records a purchase in whichever of them the item uses, and
 * ResetPurchaseCounters clears them when their time has come. The timers and the refill count have
 * keys made here from the item's name, while the limit count is read and written through what the
 * item itself provides.
 */
using Moonforge.Core;
using Moonforge.Rules;
using Moonforge.Session;

namespace Moonforge.Shop;

/// <summary>Counts what is bought, in the player's counters and timers of the mode that is played.</summary>
public static class PurchasableItemConfigHelper
{
    /// <summary>
    /// These suffixes are part of the keys that counts and times are kept under, so values already
    /// kept under an old suffix would no longer be found after a change.
    /// </summary>
    public const string PURCHASE_COUNTER = "_purchase_counter";
    public const string LAST_PURCHASE = "_last_purchase";
    public const string FIRST_PURCHASE = "_first_purchased";
    public const string PURCHASE_REFILL_COUNTER = "_purchase_refill_counter";

    public delegate void OnPurchasableItemReset(IPurchasableItemConfig item);

    /// <summary>
    /// An item named "Gem" gives "Gem_purchase_counter"; a missing or empty name comes back as it
    /// is, and SetCounter ignores such a key.
    /// </summary>
    public static string? BuildPurchaseCounterLimitKey(IPurchasableItemConfig? item)
    {
        var name = item?.GetPurchaseItemName();
        return string.IsNullOrEmpty(name) ? name : name + PURCHASE_COUNTER;
    }

    public static int GetPurchaseCounter(IPurchasableItemConfig? item) => item?.GetPurchaseLimitCount() ?? 0;

    public static void SetPurchaseCounter(IPurchasableItemConfig? item, int value) => SetCounter(item?.GetPurchaseLimitCounterKey(), value);

    /// <summary>
    /// Reads the item's own count and writes to the key the item names, so an item must keep both
    /// on the same counter for purchases to add up.
    /// </summary>
    public static void IncrementPurchaseCounter(IPurchasableItemConfig? item) => SetPurchaseCounter(item, GetPurchaseCounter(item) + 1);

    public static string? GetLastPurchaseTimerKey(IPurchasableItemConfig? item) => GetKey(item, LAST_PURCHASE);

    public static int GetLastPurchaseTimer(IPurchasableItemConfig? item) => GetTimer(GetLastPurchaseTimerKey(item));

    public static void SetLastPurchaseTimer(IPurchasableItemConfig? item, int value) => SetTimer(GetLastPurchaseTimerKey(item), value);

    public static string? GetFirstPurchaseTimerKey(IPurchasableItemConfig? item) => GetKey(item, FIRST_PURCHASE);

    /// <summary>When the period that runs has begun; 0 when none does.</summary>
    public static int GetFirstPurchaseTimer(IPurchasableItemConfig? item) => GetTimer(GetFirstPurchaseTimerKey(item));

    public static void SetFirstPurchaseTimer(IPurchasableItemConfig? item, int value) => SetTimer(GetFirstPurchaseTimerKey(item), value);

    public static string? GetPurchaseRefillCounterKey(IPurchasableItemConfig? item) => GetKey(item, PURCHASE_REFILL_COUNTER);

    public static int GetPurchaseRefillCounter(IPurchasableItemConfig? item) =>
        GetPurchaseRefillCounterKey(item) is { } key ? UserManager.instance.GetCounter(key) : 0;

    public static void SetPurchaseRefillCounter(IPurchasableItemConfig? item, int value) =>
        SetCounter(GetPurchaseRefillCounterKey(item), value);

    public static void IncrementPurchaseRefillCounter(IPurchasableItemConfig? item) =>
        SetPurchaseRefillCounter(item, GetPurchaseRefillCounter(item) + 1);

    /// <summary>
    /// Gives 0 when no period runs, and also within the very second of the first purchase.
    /// </summary>
    public static int GetTimeSinceFirstPurchase(IPurchasableItemConfig? item) =>
        GetFirstPurchaseTimer(item) is > 0 and var start ? TimeManager.instance.GetServerTime() - start : 0;

    /// <summary>
    /// With a period of 3600 seconds begun 600 seconds ago, 3000 remain. The value isn't clamped:
    /// it falls below 0 when the period is over and the count hasn't been reset yet.
    /// </summary>
    public static int GetTimeRemainingUntilRefill(IPurchasableItemConfig? item) =>
        GetTimeSinceFirstPurchase(item) is > 0 and var elapsed ? item!.GetPurchaseRefillPeriod() - elapsed : 0;

    /// <summary>Counts a purchase. Whether there was anything to count.</summary>
    public static bool TryIncrementPurchaseCounters(IPurchasableItemConfig? item)
    {
        // A null item compares as false here, so it is never counted.
        var isLimited = item?.GetPurchaseLimit() > 0;
        if (isLimited)
        {
            IncrementPurchaseCounter(item);
            SetLastPurchaseTimer(item, TimeManager.instance.GetServerTime());
        }
        if (item == null || item.GetPurchaseCountRefillLimit() < 1)
            return isLimited;
        IncrementPurchaseRefillCounter(item);
        // Only the first purchase of a period starts its clock; later ones don't push the end
        // back.
        if (GetPurchaseRefillCounter(item) == 1)
            SetFirstPurchaseTimer(item, TimeManager.instance.GetServerTime());
        return true;
    }

    /// <summary>Whether it could be bought once more after the next time.</summary>
    public static bool CanRepurchasePurchaseItem(IPurchasableItemConfig? item) => item != null
        && (item.GetPurchaseLimit() < 1 || item.GetPurchaseLimit() - GetPurchaseCounter(item) > 1)
        && (item.GetPurchaseCountRefillLimit() < 1 || GetPurchaseRefillCounter(item) < item.GetPurchaseCountRefillLimit() - 1);

    /// <summary>Holds while the period still allows a purchase; none when it allows any number.</summary>
    public static CounterPrerequisite? CreateRefillPrerequisite(IPurchasableItemConfig item, GameMode gameMode) =>
        item.GetPurchaseCountRefillLimit() is > 0 and var limit && GetPurchaseRefillCounterKey(item) is { } key
            ? new() { key = key, value = limit, comparisonType = ComparisonType.LT, gameMode = gameMode }
            : null;

    /// <summary>In a new window everything counts from 0.</summary>
    public static bool TryResetPurchaseCounter(IPurchasableItemConfig? item)
    {
        // A reset needs a count above 0, a window that is open now, and a last purchase outside
        // that window. The first test also rules out a null item, whose count is 0.
        if (GetPurchaseCounter(item) < 1
            || item!.GetValidStartEndPrerequisite() is not { } window
            || window.IsWithinStartEndTimestamps(GetLastPurchaseTimer(item)))
        {
            return false;
        }
        // The last purchase time stays as it was; the count of 0 stops further resets until a
        // purchase renews both.
        SetPurchaseCounter(item, 0);
        return true;
    }

    /// <summary>Begins to count anew once the period is over. Whether that was now.</summary>
    public static bool RefillPurchaseItemCounter(IPurchasableItemConfig? item, bool forceReset)
    {
        // A forced reset skips only the wait for the period's end; an item without a refill limit
        // or without counted purchases is still left alone.
        if (item == null || item.GetPurchaseCountRefillLimit() < 1 || GetPurchaseRefillCounter(item) < 1
            || (!forceReset && GetTimeSinceFirstPurchase(item) < item.GetPurchaseRefillPeriod()))
        {
            return false;
        }
        // A start of 0 means that no period runs. The next purchase brings the count to 1 and so
        // starts a new one.
        SetFirstPurchaseTimer(item, 0);
        SetPurchaseRefillCounter(item, 0);
        return true;
    }

    /// <summary>Opens what a new window or the end of a period opens again; to be called every second or so.</summary>
    public static void ResetPurchaseCounters<T>(
        List<T>? items, OnPurchasableItemReset? onResetPurchaseItem = null, OnPurchasableItemReset? onRefillPurchaseItem = null)
        where T : class, IPurchasableItemConfig
    {
        foreach (var item in items ?? [])
        {
            // The window comes first because its result forces the refill: a new window ends a
            // running period early, and both handlers can then be called for the same item.
            var isNewWindow = TryResetPurchaseCounter(item);
            if (isNewWindow)
                onResetPurchaseItem?.Invoke(item);
            if (RefillPurchaseItemCounter(item, isNewWindow))
                onRefillPurchaseItem?.Invoke(item);
        }
    }

    /// <summary>
    /// A missing or empty name gives null, which the timer and counter methods take as nothing to
    /// read or write.
    /// </summary>
    private static string? GetKey(IPurchasableItemConfig? item, string suffix) =>
        item?.GetPurchaseItemName() is { Length: > 0 } name ? name + suffix : null;

    private static int GetTimer(string? key) => key == null ? 0 : UserManager.instance.GetTimer(key);

    private static void SetTimer(string? key, int value)
    {
        if (key != null)
            UserManager.instance.SetTimer(key, value);
    }

    private static void SetCounter(string? key, int value)
    {
        // The limit's key comes from the item itself and may be empty as well as null, so both are
        // turned away.
        if (!string.IsNullOrEmpty(key))
            UserManager.instance.SetCounter(key, value);
    }
}
