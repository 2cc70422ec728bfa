using Moonforge.Engine.Text;
using Moonforge.Shop;

namespace Moonforge.Purchases;

/// <summary>Something that renews itself, and how often.</summary>
public sealed class SubscriptionShopItemCell : ShopItemCell
{
    public Label? subscriptionPeriodText;

    public override void Populate(IShopItemConfig data)
    {
        base.Populate(data);
        subscriptionPeriodText?.Text =
            SubscriptionManager.instance.GetSubscriptionConfigByShopItemConfigName(data.GetName())?.LocalizeSubscriptionPeriod() ?? "";
    }
}
