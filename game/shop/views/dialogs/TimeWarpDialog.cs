using Moonforge.Economy;
using Moonforge.Engine.Text;
using Moonforge.Views;

namespace Moonforge.Shop;

/// <summary>Some hours at once: how long, what comes in, the price. It stays open until they are paid.</summary>
public sealed class TimeWarpDialog : BasePurchaseDialog
{
    public Label? hoursText;
    public Label? rewardText;

    public override void OnAcceptButtonClick()
    {
        if (!isClosing && !IsTooEarlyToAnswer())
            ShopManager.instance.PurchaseNoConfirmation(shopItemConfig, nameof(TimeWarpDialog), OnPurchaseSuccess);
    }

    protected override void PopulateItem(IShopItemConfig item) => hoursText?.Text = ShopItemUIHelper.GetTitle(item) ?? "";

    protected override void Refresh()
    {
        base.Refresh();
        rewardText?.Text = ShopItemUIHelper.GetInfo(shopItemConfig) ?? "";
    }

    private void OnPurchaseSuccess(IShopItemConfig item, List<IReward>? rewards)
    {
        isAccepted = true;
        Close();
        DialogHelper.DisplayTimeWarpCompleteDialog(item, rewards);
    }
}
