using Moonforge.Economy;
using Moonforge.Views;

namespace Moonforge.Shop;

/// <summary>What a purchase has brought.</summary>
public sealed class PurchaseCompletedConfirmDialog : ConfirmDialog
{
    public RewardCellLayout? rewardCellLayout;

    public override void Populate(ConfirmDialog.Options? options)
    {
        base.Populate(options);
        rewardCellLayout?.PopulateCells((options as Options)?.rewards, sort: true);
    }

    public new sealed class Options : ConfirmDialog.Options
    {
        public List<IReward>? rewards;
    }
}
