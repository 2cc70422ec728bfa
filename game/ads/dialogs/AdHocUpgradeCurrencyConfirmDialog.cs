using Moonforge.Board;
using Moonforge.Economy;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Text;
using Moonforge.Session;
using Moonforge.Views;

namespace Moonforge.Ads;

/// <summary>A film for some Sparks.</summary>
public sealed class AdHocUpgradeCurrencyConfirmDialog : BaseFilmDialog
{
    private const float DOOBER_INTERVAL = 0.25f;

    public Label? rewardText;
    public Image? rewardResourceIcon;

    private IVideoOfferConfig? m_offerConfig;

    public void Populate(Options? options, IVideoOfferConfig offer)
    {
        if (options == null)
        {
            Log.Error($"Failed to populate {nameof(AdHocUpgradeCurrencyConfirmDialog)}, options was null.", this);
            return;
        }
        m_offerConfig = offer;
        options.cancelButtonVisible = true;
        Populate(options);
        var rewards = RewardVideoManager.instance.GetRewardVideoConfig(offer.GetRewardVideoName())?.rewards;
        rewardResourceIcon?.Sprite = RewardHelper.GetReward<ResourceReward>(rewards)?.GetIcon();
    }

    public override void OnAcceptButtonClick() => Watch(m_offerConfig, "AdHocUpgradeCurrencyAd", OnRewarded, () => Close());

    /// <summary>Who sends the lantern away has some peace from it.</summary>
    public override void OnCloseButtonClick()
    {
        if (!isClosing && !FilmPass.isActive)
            DismissOffer();
        base.OnCloseButtonClick();
    }

    private void OnRewarded(List<IReward> rewards)
    {
        DismissOffer();
        SessionManager.instance.SaveUser();
        Close();
        var doobers = RewardHelper.GetDooberConfigs(rewards, ViewManager.instance.canvasPanel?.Object);
        // What has no counter to fly to is shown.
        if (doobers?.TrueForAll(doober => DooberPanel.FindDooberTarget(doober.name!) != null) == true)
            ViewManager.instance.AddDoobers(doobers, DOOBER_INTERVAL);
        else
            DialogHelper.DisplayRewardConfirmDialog(new() { rewards = rewards });
    }

    private void DismissOffer() => AdHocRewardManager.instance.DismissAdHocReward(m_offerConfig?.GetName() ?? "");
}
