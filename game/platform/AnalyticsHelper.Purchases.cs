/*
 * Reports a purchase as purchase_start and then purchase_finish, whose result field tells success,
 * failure and a refused receipt apart. Each method packs its fields and hands them to TrackEvent.
 */
using System.Globalization;
using Moonforge.Economy;
using Moonforge.Purchases;

namespace Moonforge.Platform;

/// <summary>Purchases with real money. Nothing of the store's proof is told.</summary>
public static partial class AnalyticsHelper
{
    public static void TrackStartPurchase(IAPBundleConfig bundleConfig, string? context, int quantity) => TrackEvent("purchase_start", new()
    {
        ["product_id"] = bundleConfig.productId,
        ["quantity"] = quantity,
        ["type"] = bundleConfig.analyticsType,
        ["context_of_offer"] = context,
    });

    public static void TrackSuccessfulPurchase(IAPBundleConfig bundleConfig, IAPPurchase purchase)
    {
        // Product and context are those of the purchase itself; the type and the rewards come from
        // the bundle's config.
        var data = new Dictionary<string, object?>
        {
            ["result"] = "SUCCESS",
            ["product_id"] = purchase.productId,
            ["type"] = bundleConfig.analyticsType,
            ["context_of_offer"] = purchase.context,
        };
        foreach (var (name, amount) in RewardHelper.GetResourceRewardAmounts(bundleConfig.rewards) ?? [])
        {
            // A resource without a stat key is left out. With a key "gold" and an amount of 50,
            // the field gold_change holds "50", in the same form whatever the device's language.
            if (EconomyAnalyticsEvent.GetStatKey(name) is { } key)
                data[key + "_change"] = amount.ToString(CultureInfo.InvariantCulture);
        }
        TrackEvent("purchase_finish", data);
    }

    /// <summary>
    /// Takes no purchase, so the event names no product, only the reason.
    /// </summary>
    public static void TrackFailedPurchase(string reason) =>
        TrackEvent("purchase_finish", new() { ["result"] = "FAIL", ["fail_reason"] = reason });

    /// <summary>The store was paid, but the backend didn't accept the purchase.</summary>
    public static void TrackReceiptFailedPurchase(IAPPurchase purchase, string reason) => TrackEvent("purchase_finish", new()
    {
        ["result"] = "RECEIPT_FAIL",
        ["product_id"] = purchase.productId,
        ["fail_reason"] = reason,
    });
}
