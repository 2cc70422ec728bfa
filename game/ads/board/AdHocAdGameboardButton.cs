using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Views;

namespace Moonforge.Ads;

/// <summary>The magic lantern beside the road.</summary>
public sealed class AdHocAdGameboardButton : BaseOfferButton<AdHocVideoOfferConfig>
{
    private const string TEXT = "ConfirmMessage_ViewAdHocUpgradeCurrencyAd";

    public event Action<AdHocAdGameboardButton>? onAdHocAdButtonClickEvent;

    public override void Populate(AdHocVideoOfferConfig offer)
    {
        base.Populate(offer);
        var reward = RewardVideoManager.instance.GetRewardVideoConfig(offer.rewardVideoName)?.rewards?.FirstOrDefault();
        rewardIcon?.Sprite = reward?.GetIcon();
        rewardText?.Text = reward?.LocalizeAmount(1) ?? "";
    }

    public override void OnClick()
    {
        if (offerConfig == null || ViewManager.instance.StackDialog<AdHocUpgradeCurrencyConfirmDialog>() is not { } dialog)
            return;
        var texts = LocalizationManager.instance;
        var replacements = GetReplacements(offerConfig);
        // An event has a currency of its own.
        var ofEvent = GameManager.instance.gameMode == GameMode.UserEvent ? "Event" : "";
        var options = new ConfirmDialog.Options
        {
            titleText = texts.GetText($"{TEXT}Title{ofEvent}", replacements),
            messageText = texts.GetText($"{TEXT}Message{ofEvent}", replacements),
        };
        dialog.Populate(options, offerConfig);
        dialog.rewardText?.Text = texts.GetText($"{TEXT}Reward{ofEvent}", replacements);
        onAdHocAdButtonClickEvent.Raise(this);
    }

    private static Dictionary<string, string> GetReplacements(AdHocVideoOfferConfig offer)
    {
        var video = RewardVideoManager.instance.GetRewardVideoConfig(offer.rewardVideoName);
        var reward = RewardHelper.GetReward<ResourceReward>(video?.rewards);
        return new() { ["summary"] = $"{reward?.amount}", ["resource_name"] = reward?.LocalizeName() ?? "" };
    }
}
