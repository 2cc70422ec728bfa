using Moonforge.Content;
using Moonforge.Economy;
using Moonforge.Tutorials;

namespace Moonforge.Views;

/// <summary>A narrator announces what the player has received, above a list of it and a single button.</summary>
public class RewardsNarratorDialog : NarratorConfirmDialog
{
    public RewardCellLayout? rewardCellLayout;

    public void Populate(Options? options, List<IReward> rewards)
    {
        if (options != null)
        {
            options.forceClose = true;
            options.acceptButtonVisible = false;
            options.cancelButtonVisible = true;
            options.cancelButtonText = LocalizationManager.instance.GetText("OK");
            options.cancelButtonBackgroundSprite = SpriteManager.instance.LoadSprite("ButtonGreen");
        }
        Populate(options);
        if (rewardCellLayout.Exists())
            rewardCellLayout.PopulateCells(rewards, sort: true);
    }
}
