using Moonforge.Content;
using Moonforge.Tutorials;
using Moonforge.Views;

namespace Moonforge.Economy;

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

    /// <summary>Opens the dialog over the current one, in the cook's words.</summary>
    public static void Display(List<IReward> rewards) =>
        ViewManager.instance.StackDialog<RewardsNarratorDialog>(hideCurrentDialog: false)?.Populate(
            new Options
            {
                messageText = LocalizationManager.instance.GetPrefixedText("AlertMessage_", "PurchaseComplete"),
                narratorOptions = CommonNarrator.GUSKO_NEUTRAL,
            },
            rewards);
}
