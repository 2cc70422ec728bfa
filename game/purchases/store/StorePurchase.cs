namespace Moonforge.Purchases;

/// <summary>Something paid for, as the store delivers it. What proves it belongs in no log.</summary>
public sealed class StorePurchase
{
    public required string productId;

    public required string transactionId;

    public required string validationCode;

    public required string purchaseData;
}
