using Moonforge.Platform;

namespace Moonforge.Purchases;

/// <summary>Tells how far players come on the way to a purchase.</summary>
internal static class PurchaseFunnel
{
    private const string CURRENCY = "USD";

    public static void TrackStart(IAPBundleConfig bundle)
    {
        var price = IAPManager.instance.GetRealMoneyPrice(bundle.name);
        AnalyticsHelper.TrackEvent("add_to_cart", Describe(bundle));
        AnalyticsHelper.TrackEvent("start_checkout", new() { ["price"] = price, ["currency"] = CURRENCY, ["item_count"] = 1 });
    }

    /// <param name="bundle">What the player wanted.</param>
    /// <param name="error">Why there was no payment; none when there was.</param>
    public static void TrackEnd(IAPBundleConfig? bundle, string? error = null)
    {
        if (bundle == null)
            return;
        var data = Describe(bundle);
        data["success"] = error == null;
        if (error != null)
            data["error"] = error;
        AnalyticsHelper.TrackEvent("purchase", data);
    }

    private static Dictionary<string, object?> Describe(IAPBundleConfig bundle) => new()
    {
        ["price"] = IAPManager.instance.GetRealMoneyPrice(bundle.name),
        ["currency"] = CURRENCY,
        ["item_name"] = bundle.name,
        ["item_type"] = "IAP",
        ["item_id"] = bundle.productId,
    };
}
