using Moonforge.Content;
using Moonforge.Engine.Animation;
using Moonforge.Engine.Text;
using Moonforge.Hud;
using Moonforge.Rules;
using Moonforge.Views;

namespace Moonforge.Ads;

/// <summary>The way to the double shift, and how long it still lasts. It is there for whoever may see its film.</summary>
public sealed class AdButton : BaseFeatureButton
{
    public Animator? animator;
    public Label? adButtonText;

    public override bool IsVisible() => RewardVideoManager.instance.IsRewardVideoOpen(StackableAdsDialog.AD_VIDEO_NAME);

    public override void Refresh()
    {
        base.Refresh();
        if (!Object.ActiveInTree)
            return;
        var remaining = AbilityManager.instance.GetDurationRemaining(RewardVideoManager.AD_INVESTMENT_BONUS);
        var texts = LocalizationManager.instance;
        adButtonText?.Text = remaining < 1 ? texts.GetText("WatchAd") : texts.FormatTime(remaining, 2);
        animator?.SetBool("AdActivated", remaining >= 1);
    }

    public override void OnFeatureButtonClick() => DialogHelper.DisplayStackableAdsDialog();
}
