using Moonforge.Content;
using Moonforge.Hud;
using Moonforge.Platform;
using Moonforge.Tutorials;
using Moonforge.Views;

namespace Moonforge.Shop;

/// <summary>Tells how much time was skipped and what came in, and offers to do it again for less.</summary>
public sealed class TimeWarpCompleteNarratorDialog : NarratorConfirmDialog
{
    private const string TRACKING_ORIGIN = "TimeWarpConfirmationDialog";
    private const string TRACKING_NAV_ELEMENT_NAME = "RebuyTimeWarpDiscountButton";

    public IconizedListCellLayout? iconizedListCellLayout;
    public SceneObject? rebuyTimeWarpText;

    private TimeWarpShopItemConfig? m_shopItemConfig;
    private bool m_isAccepted;

    public void Populate(int timeWarpDuration, Dictionary<string, double>? resourcesGained, TimeWarpShopItemConfig? shopItemConfig)
    {
        m_shopItemConfig = shopItemConfig?.canRebuy == true ? shopItemConfig : null;
        var texts = LocalizationManager.instance;
        Populate(new Options
        {
            messageText = texts.GetText("TimeWarpCompleteDialog_Header", new Dictionary<string, string>
            {
                ["duration"] = texts.FormatTime(timeWarpDuration, 2),
            }),
            narratorOptions = CommonNarrator.DEFAULT_HAPPY,
            forceClose = true,
            acceptButtonVisible = m_shopItemConfig != null,
            acceptButtonText = m_shopItemConfig?.LocalizeCost(),
            acceptButtonIconSprite = m_shopItemConfig?.GetCost()?.GetIcon(),
            cancelButtonVisible = true,
            cancelButtonText = texts.GetText(m_shopItemConfig == null ? "OK" : "TimeWarpCompleteDialog_Enough"),
            cancelButtonBackgroundSprite = m_shopItemConfig == null ? SpriteManager.instance.LoadSprite("ButtonGreen") : null,
        });
        acceptButton?.GetComponent<PriceLook>()?.Show(!ShopManager.instance.CanPurchaseShopItem(m_shopItemConfig));
        iconizedListCellLayout?.PopulateCells(IconizedListHelper.GetCellDatas(resourcesGained), sort: true);
        rebuyTimeWarpText?.SetActive(m_shopItemConfig != null);
        Track(AnalyticsHelper.NAV_ACTION_IMPRESSION);
    }

    public override void OnAcceptButtonClick()
    {
        if (isClosing || IsTooEarlyToAnswer())
            return;
        m_isAccepted = true;
        base.OnAcceptButtonClick();
        Track(AnalyticsHelper.NAV_ACTION_CLICKED);
        ShopManager.instance.PurchaseNoConfirmation(m_shopItemConfig, GetType().Name, DialogHelper.DisplayTimeWarpCompleteDialog);
    }

    public override void OnCancelButtonClick()
    {
        if (isClosing || IsTooEarlyToAnswer())
            return;
        base.OnCancelButtonClick();
        Track("dismissed");
    }

    protected override void OnClosed()
    {
        base.OnClosed();
        if (!m_isAccepted)
            ShopManager.instance.CancelRebuy(m_shopItemConfig);
    }

    private void Track(string action)
    {
        if (m_shopItemConfig != null)
            AnalyticsHelper.TrackNavActionEvent(TRACKING_ORIGIN, TRACKING_NAV_ELEMENT_NAME, $"DiscountTier {m_shopItemConfig.GetCostTier()}", action);
    }
}
