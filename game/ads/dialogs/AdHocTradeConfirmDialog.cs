using Halvix;
using Moonforge.Content;
using Moonforge.Economy;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Text;
using Moonforge.Platform;
using Moonforge.Session;
using Moonforge.Views;

namespace Moonforge.Ads;

/// <summary>The trader takes what nobody needs.</summary>
public sealed class AdHocTradeConfirmDialog : ConfirmDialog
{
    public Image? costIcon;

    /// <summary>In place of the icon, when there is more to see.</summary>
    public SceneObject? costPrefabContainer;
    public Label? costText;
    public Image? rewardIcon;
    public Label? rewardText;

    private AdHocTradeOfferConfig? m_offerConfig;

    /// <summary>As the player sees it. By the time he agrees, somebody else may have more to spare.</summary>
    private ICost? m_cost;

    public void Populate(Options? options, AdHocTradeOfferConfig offer)
    {
        m_offerConfig = offer;
        m_cost = offer.GetCost();
        Populate(options);
        var cost = offer.GetCostPrefab();
        if (cost != null)
        {
            SceneObjectUtil.AttachChild(costPrefabContainer, cost);
            SetInteractable(cost, false);
        }
        costPrefabContainer?.SetActive(cost != null);
        SetActive(costIcon, cost == null);
        costIcon?.Sprite = offer.GetCostIcon();
        costText?.Text = offer.LocalizeCostAmount(1);
        rewardIcon?.Sprite = offer.GetRewardIcon();
        rewardText?.Text = offer.LocalizeRewardAmount(1);
    }

    public override void OnAcceptButtonClick()
    {
        if (isClosing)
            return;
        AudioManager.instance.PlayEffect("UI_ButtonTap");
        Trade();
        DismissOffer();
        Close();
    }

    public override void OnCloseButtonClick()
    {
        if (!isClosing)
            DismissOffer();
        base.OnCloseButtonClick();
    }

    private void Trade()
    {
        if (m_offerConfig?.GetReward() is not { } reward)
            return;
        var transaction = new EconomyAnalyticsEvent { type = "TradeCards", context = "TradeCards" };
        if (m_cost?.TryDeduct() != true)
            return;
        reward.Apply(1, displayMessage: true, null, 0);
        AnalyticsHelper.TrackEvent(transaction);
        SessionManager.instance.SaveUser();
        ViewManager.instance.SendToCounters([reward]);
    }

    private void DismissOffer() => AdHocRewardManager.instance.DismissAdHocReward(m_offerConfig?.name ?? "");
}
