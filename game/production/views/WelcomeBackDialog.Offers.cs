using Moonforge.Ads;
using Moonforge.Content;
using Moonforge.Economy;
using Moonforge.Hud;
using Moonforge.Shop;
using Moonforge.Views;

namespace Moonforge.Production;

/// <summary>More of what came in, once: for a film, or for a price that grows with the time away.</summary>
public partial class WelcomeBackDialog
{
    private const string EXCHANGE_OFFER = "ReturnFromOffline3X";

    /// <summary>Sparks alone aren't worth it, and nothing is multiplied twice.</summary>
    private bool canMultiply => !m_isMultiplied && hasSold;

    private void Refresh()
    {
        PopulateFilm();
        PopulateOffer();
        secondProductionMultiplierButton?.Object.SetActive(options?.secondMultiplierCost != null);
        claimedMultiplierContainer?.SetActive(m_isMultiplied);
        offers?.SetActive(m_isMultiplied || m_film != null || options?.secondMultiplierCost != null);
    }

    private void PopulateOffer()
    {
        var manager = AdHocRewardManager.instance;
        options!.secondMultiplierCost = null;
        if (!canMultiply || !manager.IsOfferActive(EXCHANGE_OFFER)
            || manager.GetOffer(EXCHANGE_OFFER) is not AdHocExchangeOfferConfig offer)
        {
            return;
        }
        var cost = new ResourceCost
        {
            resourceName = offer.resource,
            amount = manager.GetInterpolatedExchangeAmount(EXCHANGE_OFFER, options.offlineTime),
        };
        (options.secondMultiplierCost, options.secondProductionMultiplier) = (cost, offer.bonusMultiplier);
        secondProductionMultiplierButtonIcon?.Sprite = cost.GetIcon();
        secondProductionMultiplierButtonText?.Text = cost.LocalizeAmount(1);
        secondProductionMultiplierButtonInfoText?.Text = Localize("WelcomeBackProductionMultiplier", offer.bonusMultiplier);
        secondProductionMultiplierButton?.GetComponent<PriceLook>()?.Show(!cost.Check(1));
        manager.StartOfferTimeReward(EXCHANGE_OFFER);
    }

    private void AskWhetherToPay(Options options) => DialogHelper.DisplayResourceConsumptionConfirmDialog(
        new ResourceConsumptionConfirmationDialog.Options
        {
            multiplier = options.secondProductionMultiplier,
            resourcesEarned = options.resourcesEarned,
            resourceCost = options.secondMultiplierCost,
            acceptButtonCallback = Multiply,
        },
        hideCurrentDialog: true);

    private void Multiply()
    {
        if (options is not { secondMultiplierCost: { } cost, secondProductionMultiplier: var multiplier })
            return;
        if (!cost.Check(1))
            DialogHelper.DisplayAlertDialog("NotEnoughtResources");
        else if (options.onSecondMultiplierButtonCallback?.Invoke(multiplier, cost) == true)
            ShowMultiplied(multiplier);
    }

    private void ShowMultiplied(int multiplier)
    {
        AdHocRewardManager.instance.DismissAdHocReward(FILM_OFFER);
        AdHocRewardManager.instance.DismissAdHocReward(EXCHANGE_OFFER);
        m_isMultiplied = true;
        claimedMultiplierText?.Text = Localize("WelcomeBackMultiplier", multiplier);
        foreach (var resource in options!.resourcesEarned.Keys.ToArray())
            options.resourcesEarned[resource] *= multiplier;
        foreach (var cell in resourcesEarnedLayout?.GetCells() ?? [])
        {
            cell.SetOriginalLabelColor(incrementColor);
            cell.RefreshAmount(cell.displayedAmount * multiplier);
        }
        Refresh();
    }

    private static string Localize(string key, int amount) =>
        LocalizationManager.instance.GetText(key, new Dictionary<string, string> { ["amount"] = amount.ToString() });
}
