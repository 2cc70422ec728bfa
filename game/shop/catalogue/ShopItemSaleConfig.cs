using Moonforge.Core;

namespace Moonforge.Shop;

/// <summary>The label that says how good an offer is.</summary>
public class ShopItemSaleConfig
{
    [TextKey]
    public string? localizationKey;

    public float amount;
}
