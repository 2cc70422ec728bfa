namespace Moonforge.Purchases;

/// <summary>How a subscription stands at the store, which may not know everything.</summary>
public sealed class StoreSubscription
{
    public bool? isSubscribed;

    public bool? isAutoRenewing;

    public DateTime? expireDate;

    public DateTime? cancelDate;
}
