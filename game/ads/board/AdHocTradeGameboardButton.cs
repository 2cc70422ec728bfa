using Moonforge.Content;
using Moonforge.Views;

namespace Moonforge.Ads;

/// <summary>The trader beside the road.</summary>
public sealed class AdHocTradeGameboardButton : BaseOfferButton<AdHocTradeOfferConfig>
{
    public event Action<AdHocTradeGameboardButton>? onAdHocTradeButtonClickEvent;

    public override void Populate(AdHocTradeOfferConfig offer)
    {
        base.Populate(offer);
        rewardIcon?.Sprite = offer.GetRewardIcon();
        rewardText?.Text = "+" + offer.LocalizeRewardAmount(1);
    }

    public override void OnClick()
    {
        if (offerConfig == null || ViewManager.instance.StackDialog<AdHocTradeConfirmDialog>() is not { } dialog)
            return;
        var texts = LocalizationManager.instance;
        var replacements = new Dictionary<string, string>
        {
            ["resource1"] = offerConfig.LocalizeCostName(),
            ["resource2"] = offerConfig.LocalizeRewardName(),
            ["cost"] = offerConfig.LocalizeCostDescription(1),
            ["reward"] = offerConfig.LocalizeRewardDescription(1),
        };
        var options = new ConfirmDialog.Options
        {
            titleText = texts.GetPrefixedText("ConfirmTitle_", nameof(AdHocTradeConfirmDialog), replacements),
            messageText = texts.GetPrefixedText("ConfirmMessage_", nameof(AdHocTradeConfirmDialog), replacements),
            acceptButtonText = texts.GetPrefixedText("ButtonText_", nameof(AdHocTradeConfirmDialog)),
            closeButtonVisible = true,
        };
        dialog.Populate(options, offerConfig);
        onAdHocTradeButtonClickEvent.Raise(this);
    }
}
