namespace Moonforge.Purchases;

/// <summary>Translates between the game's kinds of products and the store's.</summary>
public static class IAPTypeExtensions
{
    public static IAPType GetHalvixProductType(this StoreProductType storeProductType)
    {
        switch (storeProductType)
        {
            case StoreProductType.Consumable:
                return IAPType.Consumable;
            case StoreProductType.NonConsumable:
                return IAPType.NonConsumable;
            case StoreProductType.Subscription:
                return IAPType.Subscription;
            default:
                Log.Error("GetHalvixProductType: Unsupported IAPType.");
                return IAPType.None;
        }
    }

    public static StoreProductType GetStoreProductType(this IAPType iapType)
    {
        switch (iapType)
        {
            case IAPType.Consumable:
                return StoreProductType.Consumable;
            case IAPType.NonConsumable:
                return StoreProductType.NonConsumable;
            case IAPType.Subscription:
                return StoreProductType.Subscription;
            default:
                Log.Error("GetStoreProductType: Unsupported IAPType.");
                return (StoreProductType)(-1);
        }
    }

    /// <summary>Whether such a product can be bought.</summary>
    public static bool IsSupported(this IAPType iapType) => iapType is IAPType.Consumable or IAPType.Subscription;
}
