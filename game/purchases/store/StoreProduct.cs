namespace Moonforge.Purchases;

/// <summary>A product as the store knows it.</summary>
public sealed class StoreProduct
{
    public required string id;

    public StoreProductType type;

    /// <summary>What buyers know it by; empty for a price that several offers share.</summary>
    public string title = "";

    /// <summary>In cents.</summary>
    public int realMoneyValue;

    /// <summary>The price as the store words it.</summary>
    public string localizedPriceString = "";

    public string isoCurrencyCode = "";
}
