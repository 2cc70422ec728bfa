namespace Moonforge.Purchases;

/// <summary>Hears what the store has to say.</summary>
public interface IStoreListener
{
    void OnInitializeFailed(string reason);

    /// <summary>Something was paid for: just now, or earlier.</summary>
    void ProcessPurchase(StorePurchase purchase);

    void OnPurchaseFailed(string productId, string reason);

    /// <summary>The store is open.</summary>
    /// <param name="products">What it sells, with its prices.</param>
    void OnInitialized(IReadOnlyList<StoreProduct> products);
}
