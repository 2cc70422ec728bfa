using Moonforge.Views;

namespace Moonforge.Shop;

/// <summary>All that is missing for something, in one purchase.</summary>
public sealed class RewardBundlePurchaseConfirmDialog : PurchaseStartConfirmDialog
{
    public RewardCellLayout? rewardCellLayout;

    protected override void PopulateItem(IShopItemConfig item)
    {
        base.PopulateItem(item);
        ShowMessage(item.LocalizeDescription());
        rewardCellLayout?.PopulateCells(item.GetRewards(), sort: true);
    }
}
