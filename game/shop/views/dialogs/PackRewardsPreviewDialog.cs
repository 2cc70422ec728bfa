using Moonforge.Economy;
using Moonforge.Engine.Drawing;
using Moonforge.Views;

namespace Moonforge.Shop;

/// <summary>A look into a chest that isn't for sale here.</summary>
public sealed class PackRewardsPreviewDialog : ConfirmDialog
{
    public Image? rewardIcon;
    public ChestContents? chestContents;

    public override void Populate(ConfirmDialog.Options? options)
    {
        base.Populate(options);
        if ((options as Options)?.packRewards is not { } pack)
        {
            Log.Warning("Cannot set rewards to grant; packRewards is not set", this);
            return;
        }
        SetTitleText(pack.LocalizeName());
        rewardIcon?.Sprite = pack.GetIcon();
        chestContents?.Populate(pack);
    }

    public new sealed class Options : ConfirmDialog.Options
    {
        public PackRewards? packRewards;
    }
}
