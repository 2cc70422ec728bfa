using Moonforge.Core;

namespace Moonforge.Purchases;

/// <summary>Sells for real money. There is no store yet.</summary>
public sealed class IAPManager : BaseManager<IAPManager>
{
    /// <summary>Whether a purchase waits for the store.</summary>
    public bool HasPendingPurchase() => false;

    public IAPBundleConfig? GetBundleConfig(string? bundleName) => null;

    /// <summary>The bundle for a price in cents that the game has worked out.</summary>
    public IAPBundleConfig? GetDynamicIAPBundleForPrice(int price) => null;

    public void Purchase(string? bundleName, string? context, IAPPurchaseDelegate? callback) { }

    /// <summary>Stores promote nothing in this build.</summary>
    public void UpdateIAPPromotedVisibility() { }
}
