using Moonforge.Content;
using Moonforge.Engine.Assets;
using Moonforge.Tutorials;
using Moonforge.Views;

namespace Moonforge.Economy;

/// <summary>Tells the player of rewards in dialogs, so that the rewards themselves needn't know any.</summary>
public static class RewardMessages
{
    /// <summary>What the cook has to say after a grant.</summary>
    public static void Say(string message) => DialogHelper.DisplayNarratorAlertDialog(new NarratorConfirmDialog.Options
    {
        messageText = message,
        narratorOptions = CommonNarrator.GUSKO_NEUTRAL,
    });

    /// <summary>What a reward is, before the player has it.</summary>
    public static void Explain(string message, Sprite? icon) => DialogHelper.DisplayNarratorAlertDialog(new NarratorConfirmDialog.Options
    {
        messageText = message,
        acceptButtonIconSprite = icon,
        narratorOptions = CommonNarrator.OSMER_HAPPY,
    });

    /// <summary>What was received, without many words.</summary>
    public static void List(List<IReward>? rewards) =>
        DialogHelper.DisplayRewardConfirmDialog(new RewardsConfirmDialog.Options { rewards = rewards });

    /// <summary>The cook announces what was received.</summary>
    public static void Announce(List<IReward> rewards) =>
        ViewManager.instance.StackDialog<RewardsNarratorDialog>(hideCurrentDialog: false)?.Populate(
            new NarratorConfirmDialog.Options
            {
                messageText = LocalizationManager.instance.GetPrefixedText("AlertMessage_", "PurchaseComplete"),
                narratorOptions = CommonNarrator.GUSKO_NEUTRAL,
            },
            rewards);
}
