namespace Moonforge.Shop;

/// <summary>Bundles that are there for a while.</summary>
public class DynamicShopCategoryConfig : ShopCategoryConfig
{
    /// <summary>Seconds after a visit in which the way to the shop doesn't tell of them; 0 never does.</summary>
    public int bundleNotifierDisplayCooldown;
}
