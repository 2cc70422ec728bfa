using System.Globalization;

namespace Moonforge.Purchases;

/// <summary>What analytics tell of the subscription that spares the player adverts.</summary>
public static class SubscriptionHelper
{
    /// <summary>Its name; none while it isn't known.</summary>
    public static string? GetSkipAdsSubscriptionTier() => SubscriptionManager.instance.initialized
        ? SubscriptionManager.instance.GetActiveSubscriptionConfigForGroup(SubscriptionGroupName.SKIP_ADS)?.name ?? SubscriptionGroupName.NONE
        : null;

    public static string? GetSkipAdsSubscriptionCancelDate() => SubscriptionManager.instance.initialized
        && SubscriptionManager.instance.GetActiveSubscriptionModelForGroup(SubscriptionGroupName.SKIP_ADS) is { } model
            ? model.cancelDate?.ToString(CultureInfo.InvariantCulture) ?? ""
            : null;
}
