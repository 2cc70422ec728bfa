/*
 * Offers the film that earns an ability, and uses the same dialog again once a film has been
 * watched. The configured video decides whether there is anything to offer, the ability manager
 * says how many activations remain, and that count picks both the message and the continue button.
 */
using Moonforge.Ads;
using Moonforge.Content;
using Moonforge.Economy;
using Moonforge.Rules;

namespace Moonforge.Views;

/// <summary>The dialogs that offer films.</summary>
public static partial class DialogHelper
{
    /// <summary>The double shift. After a film, the same dialog tells how many are left.</summary>
    public static StackableAdsDialog? DisplayStackableAdsDialog(
        bool rewatchAdFlow = false, bool hideCurrentDialog = true, StackableAdsDialog? dialogToRefresh = null)
    {
        const int SHIFT = 14_400;
        var video = RewardVideoManager.instance.GetRewardVideoConfig(StackableAdsDialog.AD_VIDEO_NAME);
        // No video under that name, or no ability among its rewards, ends the call before a dialog
        // is stacked.
        if (RewardHelper.GetReward<AbilityReward>(video?.rewards) is not { } reward)
            return null;
        // With a dialog to refresh nothing is stacked, and hideCurrentDialog has no effect.
        var dialog = dialogToRefresh ?? ViewManager.instance.StackDialog<StackableAdsDialog>(hideCurrentDialog);
        if (dialog == null)
            return null;
        var texts = LocalizationManager.instance;
        var remaining = AbilityManager.instance.GetRemainingActivations(reward);
        // The count goes before the flag: with 0 left a rewatch still says NoAdViewsRemaining,
        // with 1 left it says ViewAdAgain.
        var message = remaining < 1 ? "NoAdViewsRemaining" : rewatchAdFlow ? "ViewAdAgain" : "ViewAd";
        var options = new ConfirmDialog.Options
        {
            titleText = texts.GetText("ConfirmTitle_StackableAdDialog"),
            messageText = texts.GetPrefixedText("ConfirmMessage_", message, new Dictionary<string, string>
            {
                ["multiplier"] = "2X",
                ["duration"] = texts.FormatTime(SHIFT, 2, abbreviateUnits: false),
                ["adsRemaining"] = remaining.ToString(),
            }),
        };
        dialog.Populate(options, showContinueButton: remaining < 1);
        dialog.rewardText?.Text = texts.GetText("ConfirmMessage_StackableAdReward");
        return dialog;
    }
}
