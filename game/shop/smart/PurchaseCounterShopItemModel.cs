namespace Moonforge.Shop;

/// <summary>How often a worker's cards were bought.</summary>
public class PurchaseCounterShopItemModel : SmartShopItemModel
{
    public int purchaseCount;
}
