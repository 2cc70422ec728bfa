/*
 * Describes one product on sale and turns its limit settings into conditions that decide whether
 * it can be bought. The values are filled from config, and blanks may be taken from a file's
 * common values before GetPrerequisites first runs. That call completes the prereqs list in place,
 * and IAPManager makes it for each bundle it adds, because IsBundleActive reads the field
 * directly. The remaining getters answer from purchaseCountReset, with 0 or null where it is
 * missing.
 */
using Halvix;
using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Rules;
using Moonforge.Shop;

namespace Moonforge.Purchases;

/// <summary>A product of the store: its price, what it brings, and how often it can be bought.</summary>
public class IAPBundleConfig : IPurchasableItemConfig
{
    public string? name;
    public IAPType type;
    public string? analyticsType;

    /// <summary>The product's id in a store, without the app's.</summary>
    public string? androidProductId;

    public string? iOSProductId;
    public string? webProductId;

    /// <summary>In cents.</summary>
    public int realMoneyValue;

    /// <summary>The mode in which the purchase counts.</summary>
    public GameMode gameMode = GameMode.Default;

    public List<IPrerequisite>? prereqs;
    public List<IReward>? rewards;

    /// <summary>Seconds until it refills, when the limits don't say.</summary>
    public int period;

    public bool isStorePromoted;
    /// <summary>
    /// Null means no limits; bundles that have it get their purchase counters checked about once a
    /// second by IAPManager.
    /// </summary>
    public PurchaseItemLimitResetConfig? purchaseCountReset;

    /// <summary>
    /// Keeps a second call from adding the window and refill conditions again. Limits set after the
    /// first call add no conditions.
    /// </summary>
    private bool m_prereqsCompleted;

    public string productId => fullAndroidProductId;

    public string fullAndroidProductId => GetFullId(androidProductId);

    public string fulliOSProductId => GetFullId(iOSProductId);

    /// <summary>The configured conditions, and those that the limits add.</summary>
    public List<IPrerequisite> GetPrerequisites()
    {
        // Callers get this very list, not a copy: TryApplyCommonValues inserts the common
        // conditions into it.
        prereqs ??= [];
        if (m_prereqsCompleted)
            return prereqs;
        m_prereqsCompleted = true;
        if (CreatePurchaseLimitPrerequisite() is { } limit)
        {
            if (prereqs.Exists(limit.IsEquivalent))
            {
                Log.Warning("Could not add PurchaseItemLimitResetConfig.CounterPrerequisite; "
                    + $"prerequisite already exists in {GetType().Name} : {name}");
            }
            else
            {
                prereqs.Add(limit);
            }
        }
        if (purchaseCountReset?.startEndPrereqs is { } window)
            prereqs.Add(window);
        if (PurchasableItemConfigHelper.CreateRefillPrerequisite(this, gameMode) is { } refill)
            prereqs.Add(refill);
        return prereqs;
    }

    /// <summary>
    /// Null without a counter key or without limits. LT is strict: a limit of 3 lets counts 0 to 2
    /// pass and stops at 3.
    /// </summary>
    public CounterPrerequisite? CreatePurchaseLimitPrerequisite() =>
        PurchasableItemConfigHelper.BuildPurchaseCounterLimitKey(this) is { Length: > 0 } key
            ? purchaseCountReset?.GetPurchaseLimitCounterPrerequisite(key, gameMode, ComparisonType.LT)
            : null;

    public string? GetPurchaseItemName() => name;

    public int GetPurchaseCountRefillLimit() => purchaseCountReset?.purchaseCountRefillLimit ?? 0;

    /// <summary>
    /// A missing, zero or negative refill period in the limits falls back to the bundle's own: 0
    /// there and 3600 here gives 3600.
    /// </summary>
    public int GetPurchaseRefillPeriod() => purchaseCountReset?.GetRefillPeriod() is > 0 and var refill ? refill : period;

    public int GetPurchaseLimit() => purchaseCountReset?.GetPurchaseLimit() ?? 0;

    public int GetPurchaseLimitCount() => purchaseCountReset?.GetPurchaseLimitCount() ?? 0;

    public string? GetPurchaseLimitCounterKey() => purchaseCountReset?.GetPurchaseLimitCounterKey();

    public StartEndPrerequisite? GetValidStartEndPrerequisite() =>
        purchaseCountReset is { startEndPrereqs: not null } limits ? limits.GetValidStartEndPrerequisite() : null;

    /// <summary>
    /// A configured window decides alone: if none is valid the result is 0, and an EndPrerequisite
    /// in prereqs isn't consulted.
    /// </summary>
    public int GetEndPeriodTimestamp() => purchaseCountReset?.startEndPrereqs != null
        ? GetValidStartEndPrerequisite()?.GetEndTimestamp() ?? 0
        : PrerequisiteHelper.GetFirstPrerequisite<EndPrerequisite>(prereqs, valid: true)?.GetTimestamp() ?? 0;

    /// <summary>
    /// A null id still gives a string, the app's identifier with a trailing dot.
    /// </summary>
    private static string GetFullId(string? id) => $"{SystemInfoHelper.bundleIdentifier}.{id}";
}
