using Moonforge.Content;
using Moonforge.Economy;
using Moonforge.Engine.UI;
using Moonforge.Purchases;
using Moonforge.Views;

namespace Moonforge.Ads;

/// <summary>Offers a film. Whoever has the film pass takes the reward without it, and others learn that there is one.</summary>
public abstract class BaseFilmDialog : ConfirmDialog
{
    public Button? goVIPButton;

    private bool m_isWatching;

    public override void Populate(Options? options)
    {
        if (options != null)
        {
            var texts = LocalizationManager.instance;
            options.acceptButtonIconSprite = SpriteManager.instance.LoadPrefixedSprite("ButtonIcon_", FilmPass.isActive ? "SkipAd" : "WatchAd");
            options.acceptButtonText = texts.GetText(FilmPass.isActive ? "ConfirmMessage_SkipAd" : "ConfirmMessage_StackableAdCTA");
            options.cancelButtonText ??= texts.GetText("Later");
            options.closeButtonVisible = true;
        }
        base.Populate(options);
        goVIPButton?.Object.SetActive(FilmPass.isOnSale);
    }

    /// <summary>Offers the film pass. Whoever comes back with it needs no film here either.</summary>
    public void OnGoVIPButtonClick() => DialogHelper.DisplaySubscriptionCategoryInterstitialDialog(
        GetType().Name, () => Populate(options), subscriptionGroupsToShow: [SubscriptionGroupName.SKIP_ADS]);

    /// <summary>Shows the film, once at a time. What it paid has to be worked off also when the dialog is gone meanwhile.</summary>
    /// <param name="analyticsContext">None when the caller records what was paid.</param>
    protected void Watch(IVideoOfferConfig? offer, string? analyticsContext, Action<List<IReward>> onRewarded, Action onFailed)
    {
        if (isClosing || m_isWatching)
            return;
        m_isWatching = true;
        AudioManager.instance.PlayEffect("UI_ButtonTap");
        AdHocRewardManager.instance.TryWatchAdHocVideoForReward(
            offer, rewards => End(() => onRewarded(rewards)), message => End(onFailed), analyticsContext);
    }

    private void End(Action then)
    {
        m_isWatching = false;
        then();
    }
}
