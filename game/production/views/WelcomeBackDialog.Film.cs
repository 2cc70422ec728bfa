using Moonforge.Ads;
using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Text;
using Moonforge.Engine.UI;
using Moonforge.Platform;

namespace Moonforge.Production;

/// <summary>More of what came in, for a film.</summary>
public partial class WelcomeBackDialog
{
    private const string FILM_OFFER = "ReturnFromOffline2X";

    public Button? firstProductionMultiplierButton;
    public Image? firstProductionMultiplierButtonIcon;
    public Label? firstProductionMultiplierButtonText;
    public Label? firstProductionMultiplierButtonInfoText;

    private AdHocVideoOfferConfig? m_film;

    public void OnFirstProductionMultiplierButtonClick()
    {
        TrackNavEvent(AnalyticsHelper.NAV_ACTION_CLICKED, "FirstProductionMultiplierButton");
        LogManager.instance.AddBreadcrumb(GetType().Name + ":OnFirstProductionMultiplierButtonClick");
        if (m_film is not { } film || isClosing)
            return;
        AdHocRewardManager.instance.TryWatchAdHocVideoForReward(
            film, rewards => OnFilmSeen(film.bonusMultiplier), message => Log.Info(message, this));
    }

    /// <summary>The next film may still be on its way.</summary>
    protected override void OnUpdate() =>
        firstProductionMultiplierButton?.Interactable = FilmPass.isActive || AdPlatformManager.instance.IsRewardVideoAvailable();

    private void PopulateFilm()
    {
        var manager = AdHocRewardManager.instance;
        m_film = canMultiply && manager.IsOfferActive(FILM_OFFER) && manager.GetOffer(FILM_OFFER) is AdHocVideoOfferConfig film
            && RewardVideoManager.instance.IsRewardVideoOpen(film.rewardVideoName)
            ? film
            : null;
        firstProductionMultiplierButton?.Object.SetActive(m_film != null);
        if (m_film == null)
            return;
        firstProductionMultiplierButtonIcon?.Sprite = SpriteManager.instance.LoadPrefixedSprite("ButtonIcon_", FilmPass.isActive ? "SkipAd" : "WatchAd");
        firstProductionMultiplierButtonText?.Text = LocalizationManager.instance.GetText(FilmPass.isActive ? "ConfirmMessage_SkipAd" : "WatchAd");
        firstProductionMultiplierButtonInfoText?.Text = Localize("WelcomeBackProductionMultiplier", m_film.bonusMultiplier);
        manager.StartOfferTimeReward(FILM_OFFER);
    }

    private void OnFilmSeen(int multiplier)
    {
        if (options!.onSecondMultiplierButtonCallback?.Invoke(multiplier, null) == true && this.Exists())
            ShowMultiplied(multiplier);
    }
}
