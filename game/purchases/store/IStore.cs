namespace Moonforge.Purchases;

/// <summary>What the game asks of the device's store. It answers through the listener, in a later frame.</summary>
public interface IStore
{
    /// <summary>Opens the store. What was paid for and not confirmed is delivered again.</summary>
    void Start(IReadOnlyList<StoreProduct> products, IStoreListener listener);

    /// <param name="productId">What the player wants.</param>
    /// <param name="replacedProductId">The subscription that the new one takes the place of.</param>
    void Buy(string productId, string? replacedProductId = null);

    /// <summary>The player has what was paid for, so the store needn't deliver it again.</summary>
    void Confirm(string productId);

    /// <summary>Delivers again what wasn't confirmed. The answer tells whether that begins.</summary>
    void Restore(Action<bool> callback);

    /// <summary>How a subscription stands; null when the player has none.</summary>
    StoreSubscription? GetSubscription(string productId);
}
