using Moonforge.Board;
using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Engine.Values;
using Moonforge.Prestige;
using Moonforge.Views;

namespace Moonforge.Ads;

/// <summary>Somebody flies by and lets go of something at a tap. Some bring a film that makes more of it.</summary>
public sealed partial class AdHocRewardManager
{
    private const string FLYOVER_OFFER_NAME = "AdHocSoftCurrencyFlyover";
    private const string PARCEL_MOTH = "AdHoc_Pigeon";
    private const string FILM_MOTH = "AdHoc_Eagle";
    private const float FADE_DELAY = 1;
    private const float FADE_TIME = 1;
    private const double TIME_UNTIL_GONE = 10;
    private const double TIME_UNTIL_FILM = 0.3;
    private const float LABEL_DELAY = 0.5f;

    private static readonly Color s_lootColor = new(0.55f, 0.96f, 0.82f);

    /// <summary>Nothing else is going on, so that an offer disturbs nobody.</summary>
    private static bool isBoardInView => GameManager.IsReady() && !PrestigeManager.instance.resetting
        && ViewManager.instance is { activeDialog: null, activeScreen: null, loadingScreen: false, isUIBlocked: false };

    protected override void OnCreated()
    {
        InteractableDoober.dooberClicked += OnDooberClicked;
        PrestigeManager.onPrestigeEvent += OnPrestige;
    }

    protected override void OnDestroyed()
    {
        InteractableDoober.dooberClicked -= OnDooberClicked;
        PrestigeManager.onPrestigeEvent -= OnPrestige;
    }

    private void OnPrestige() => DismissAdHocReward(FLYOVER_OFFER_NAME);

    private void LaunchFlyover()
    {
        if (!IsOfferActive(FLYOVER_OFFER_NAME) || !isBoardInView || ViewManager.instance.GetNumInteractableDoobersOnScreen() > 0)
            return;
        var offer = GetOffer(FLYOVER_OFFER_NAME)!;
        StartOfferTimeReward(FLYOVER_OFFER_NAME);
        ViewManager.instance.AddFlyoverDoobers(GetOpenFilm(offer) == null ? PARCEL_MOTH : FILM_MOTH, 1, offer);
        DismissAdHocReward(FLYOVER_OFFER_NAME);
    }

    private AdHocVideoOfferConfig? GetOpenFilm(AdHocOfferConfig offer) =>
        GetOffer(offer.rewardVideoOfferName) is AdHocVideoOfferConfig film && IsOfferActive(film.name!)
            && RewardVideoManager.instance.CanDisplayRewardVideo(film.rewardVideoName)
            ? film
            : null;

    private void OnDooberClicked(InteractableDoober doober)
    {
        doober.button?.Interactable = false;
        if (doober.offerConfig is not { } offer)
            return;
        if (!string.IsNullOrEmpty(offer.lootTableName))
        {
            // It flies on, whatever opens.
            doober.moveTween = null;
            doober.FadeDooberTo(0, FADE_TIME, FADE_DELAY);
            GrantLoot(doober);
        }
        doober.Object.Destroy(TIME_UNTIL_GONE);
    }

    private void GrantLoot(InteractableDoober doober)
    {
        if (GetOffer(doober.offerConfig!.name) is not { } offer || !IsOfferEligible(offer.name!))
            return;
        var reward = LootManager.instance.RollForReward(offer.lootTableName!, apply: false);
        reward?.Apply(1, displayMessage: false, doober.Object, 0);
        var rewards = RewardHelper.GetAppliedRewards(reward) ?? [];
        if (doober.dooberName != PARCEL_MOTH && rewards.Count > 0 && GetOpenFilm(offer) is { } film)
            StartSteps(OfferFilm(rewards, film, doober));
        else
            ShowLoot(rewards, doober);
    }

    private IEnumerator<Wait> OfferFilm(List<IReward> rewards, AdHocVideoOfferConfig film, InteractableDoober doober)
    {
        yield return Wait.Seconds(TIME_UNTIL_FILM);
        if (isBoardInView)
            ViewManager.instance.StackDialog<AdHocSoftCurrencyConfirmDialog>()?.Populate(rewards, film, doober.dooberName);
        else
            ShowLoot(rewards, doober);
    }

    private void ShowLoot(List<IReward> rewards, InteractableDoober doober)
    {
        foreach (var reward in doober.Exists() ? rewards : [])
        {
            var options = new UIFlyUp.Options
            {
                text = reward.LocalizeAmount(1),
                textColor = s_lootColor,
                iconSprite = reward.GetIcon(),
                delay = LABEL_DELAY,
            };
            // Whoever flies to the left is mirrored.
            UIFlyUp.CreateAndAttachBonus(doober.Object, options, "TextFlyUp")?.Object.LocalScale = doober.Object.LocalScale;
        }
        DismissAdHocReward(FLYOVER_OFFER_NAME);
    }
}
