using System.Globalization;
using Moonforge.Economy;
using Moonforge.Purchases;
using Pivora;

namespace Moonforge.Platform;

/// <summary>Purchases with real money, told at once. Nothing of the store's proof is told.</summary>
public static partial class AnalyticsHelper
{
    private static AndroidAnalytics? purchaseAnalytics => PivoraManager.platform?.analytics;

    public static void TrackStartPurchase(IAPBundleConfig bundleConfig, string? context, int quantity) =>
        purchaseAnalytics?.StartPurchase(
            bundleConfig.productId, quantity, new() { ["type"] = bundleConfig.analyticsType, ["context_of_offer"] = context });

    public static void TrackSuccessfulPurchase(IAPBundleConfig bundleConfig, IAPPurchase purchase)
    {
        var fields = new Dictionary<string, object?> { ["type"] = bundleConfig.analyticsType, ["context_of_offer"] = purchase.context };
        foreach (var (name, amount) in RewardHelper.GetResourceRewardAmounts(bundleConfig.rewards) ?? [])
        {
            if (GetStatKeyForResourceName(name) is { Length: > 0 } key)
                fields[key + "_change"] = amount.ToString(CultureInfo.InvariantCulture);
        }
        FinishPurchase("SUCCESS", purchase, fields);
    }

    public static void TrackFailedPurchase(string reason) => FinishPurchase("FAIL", null, new() { ["fail_reason"] = reason });

    /// <summary>The store was paid, but the backend didn't accept the purchase.</summary>
    public static void TrackReceiptFailedPurchase(IAPPurchase purchase, string reason) =>
        FinishPurchase("RECEIPT_FAIL", purchase, new() { ["fail_reason"] = reason });

    private static void FinishPurchase(string result, IAPPurchase? purchase, Dictionary<string, object?> fields) =>
        purchaseAnalytics?.FinishPurchase(result, purchase?.productId, fields, dataSignature: null);
}
