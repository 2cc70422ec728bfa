using Moonforge.Purchases;
using Moonforge.Shop;
using Moonforge.Views;

namespace Moonforge.Ads;

/// <summary>The subscription that pays for films without showing them.</summary>
public static class FilmPass
{
    public static bool isActive => SubscriptionManager.instance.IsSubscriptionInGroupActive(SubscriptionGroupName.SKIP_ADS);

    /// <summary>Whether the player can buy it now.</summary>
    public static bool isOnSale => !isActive && DeepLinkHelper.CanLinkToShop() && ShopManager.instance.IsActiveShopCategory(ShopCategory.SUBSCRIPTION);
}
