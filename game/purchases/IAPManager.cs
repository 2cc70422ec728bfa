using Moonforge.Core;

namespace Moonforge.Purchases;

/// <summary>Sells for real money. There is no store yet.</summary>
public sealed class IAPManager : BaseManager<IAPManager>
{
    /// <summary>Whether a purchase waits for the store.</summary>
    public bool HasPendingPurchase() => false;

    /// <summary>Stores promote nothing in this build.</summary>
    public void UpdateIAPPromotedVisibility() { }
}
