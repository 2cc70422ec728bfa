namespace Moonforge.Purchases;

/// <summary>How the store sells a product.</summary>
public enum StoreProductType
{
    Consumable,
    NonConsumable,
    Subscription,
}
