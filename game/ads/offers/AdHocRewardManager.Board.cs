namespace Moonforge.Ads;

/// <summary>The offers that wait beside the road: a film, and somebody who trades. One of each at a time.</summary>
public sealed partial class AdHocRewardManager
{
    private const string AD_HOC_AD_OFFER_BASE_NAME = "AdHocUpgradeCurrencyAd";
    private const string AD_HOC_TRADE_OFFER_NAME = "TradeWorkerCardsForWorkers";

    private List<AdHocAdGameboardLocator> m_adHocAdGameboardLocators = [];
    private List<AdHocTradeGameboardLocator> m_adHocTradeGameboardLocators = [];

    /// <summary>Takes the places of a new board.</summary>
    public void RegisterAdHocAdGameboardLocations(List<AdHocAdGameboardLocator> locators) => m_adHocAdGameboardLocators = locators;

    public void RegisterAdHocTradeGameboardLocations(List<AdHocTradeGameboardLocator> locators) => m_adHocTradeGameboardLocators = locators;

    private void ShowOnBoard()
    {
        if (GetEligibleOfferThatContains(AD_HOC_AD_OFFER_BASE_NAME) is AdHocVideoOfferConfig film
            && RewardVideoManager.instance.CanDisplayRewardVideo(film.rewardVideoName))
        {
            Place(film, m_adHocAdGameboardLocators);
        }
        if (GetOffer(AD_HOC_TRADE_OFFER_NAME) is AdHocTradeOfferConfig trade)
            Place(trade, m_adHocTradeGameboardLocators);
        LaunchFlyover();
    }

    private void Place<TOffer>(TOffer offer, IReadOnlyList<BaseOfferLocator<TOffer>> locators)
        where TOffer : AdHocOfferConfig
    {
        if (!IsOfferActive(offer.name!) || locators.Any(locator => locator.Exists() && locator.isTaken))
            return;
        if (locators.FirstOrDefault(locator => locator.Exists()) is not { } free)
            return;
        free.Populate(offer);
        StartOfferTimeReward(offer.name!);
    }

    private void ClearBoard(string offerName)
    {
        if (offerName.Contains(AD_HOC_AD_OFFER_BASE_NAME, StringComparison.Ordinal))
            m_adHocAdGameboardLocators.ForEach(locator => locator.Deactivate());
        if (offerName == AD_HOC_TRADE_OFFER_NAME)
            m_adHocTradeGameboardLocators.ForEach(locator => locator.Deactivate());
    }
}
