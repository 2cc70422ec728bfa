using Moonforge.Content;
using Moonforge.Economy;
using Moonforge.Engine.Text;
using Moonforge.Shop;
using Moonforge.Views;

namespace Moonforge.Purchases;

/// <summary>Something that renews itself, and how often.</summary>
public sealed class SubscriptionShopItemCell : ShopItemCell
{
    public Label? subscriptionPeriodText;

    /// <summary>How much more it is worth than it costs, where the settings say so.</summary>
    public SceneObject? valueIndicatorContainer;
    public Label? valueIndicatorText;

    public override void Populate(IShopItemConfig data)
    {
        base.Populate(data);
        var subscription = Find(data);
        subscriptionPeriodText?.Text = subscription?.LocalizeSubscriptionPeriod() ?? "";
        var value = subscription?.GetLocalizedValueText();
        valueIndicatorText?.Text = value ?? "";
        valueIndicatorContainer?.SetActive(value != null);
    }

    /// <summary>It leaves the shelf, so the player is told what it is good for from now on.</summary>
    protected override void HandOver(IShopItemConfig item, List<IReward> rewards)
    {
        if (Find(item) is { } subscription)
            DialogHelper.DisplayAlertDialog(subscription.LocalizeName(), LocalizationManager.instance.GetPrefixedText("SubscriptionInfo_", subscription.name));
    }

    private static SubscriptionConfig? Find(IShopItemConfig item) =>
        SubscriptionManager.instance.GetSubscriptionConfigByShopItemConfigName(item.GetName());
}
