namespace Moonforge.Purchases;

/// <summary>The subscriptions on offer, and where players end them.</summary>
public class SubscriptionsConfig
{
    public string? androidManageSubscriptionsUrl;

    public string? iOSManageSubscriptionsUrl;

    public List<SubscriptionConfig>? subscriptions;
}
