/*
 * Shows the shop's subscription category in a dialog, limited to the groups named in the options.
 * Populate creates the category cell, sets its group filter and fills it; OnUpdate then refreshes
 * the cell at intervals and closes the dialog when the cell is hidden or has no offers left.
 * Closing calls back whoever opened it.
 */
using Halvix;
using Moonforge.Shop;
using Moonforge.Views;

namespace Moonforge.Purchases;

/// <summary>Offers subscriptions outside the shop. It goes once there is nothing left to buy.</summary>
public sealed class SubscriptionCategoryInterstitialDialog : ConfirmDialog
{
    private const float UPDATE_INTERVAL = 0.5f;

    public SceneObject? shopItemContainer;
    public SubscriptionShopCategoryCell? shopCategoryCellPrefab;

    private SubscriptionShopCategoryCell? m_shopCategoryCell;
    private float m_updateTimer;

    /// <summary>
    /// Null when the dialog was opened with another type of options, which Populate reports as an
    /// error.
    /// </summary>
    private Options? dialogOptions => options as Options;

    public override void Populate(ConfirmDialog.Options? options)
    {
        base.Populate(options);
        if (dialogOptions == null || ShopManager.instance.GetShopCategoryConfig(ShopCategory.SUBSCRIPTION) is not { } category)
        {
            Log.Error("Failed to populate SubscriptionCategoryInterstitialDialog, options was null or incorrect type.", this);
            return;
        }
        m_shopCategoryCell = SceneObjectUtil.AddChildComponent(shopItemContainer, shopCategoryCellPrefab);
        m_shopCategoryCell?.titleBarContainer?.SetActive(false);
        // Has to be set before Populate, which builds the groups with it. A null list lets every
        // group through, since null differs from false; a list with only "vip" lets "vip" pass and
        // stops "gold".
        m_shopCategoryCell?.subscriptionGroupFilter = name => dialogOptions.subscriptionGroupsToShow?.Contains(name) != false;
        m_shopCategoryCell?.Populate(category);
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        m_updateTimer += Clock.DeltaTime;
        if (m_shopCategoryCell == null || m_updateTimer < UPDATE_INTERVAL)
            return;
        // Starts again from zero and drops the excess: with frames of 0.2 seconds the refresh
        // comes at 0.6, not at 0.5.
        m_updateTimer = 0;
        // Has to come before the check, as hasOffers reads which cells the refresh left visible.
        m_shopCategoryCell.Refresh();
        if (!m_shopCategoryCell.Object.ActiveSelf || !m_shopCategoryCell.hasOffers)
            Close(skipTween: true);
    }

    protected override void OnClosed()
    {
        base.OnClosed();
        dialogOptions?.closedCallback.Raise();
    }

    /// <summary>
    /// Content given by the caller is passed on as it is. Otherwise groups "vip" and "gold" with
    /// context "lobby" give "vip,gold:lobby".
    /// </summary>
    protected override void TrackNavEvent(string action, string? subNavElementName = null, string? content = null) => base.TrackNavEvent(
        action,
        subNavElementName,
        string.IsNullOrEmpty(content) && dialogOptions != null ? $"{dialogOptions.GetSubscriptionGroupsToShowString()}:{dialogOptions.context}" : content);

    public new sealed class Options : ConfirmDialog.Options
    {
        /// <summary>None are all of them.</summary>
        public string[]? subscriptionGroupsToShow;

        /// <summary>Who offers them.</summary>
        public string? context;

        /// <summary>However the dialog was closed.</summary>
        public Action? closedCallback;

        public string GetSubscriptionGroupsToShowString() =>
            subscriptionGroupsToShow is { Length: > 0 } ? string.Join(',', subscriptionGroupsToShow) : "AllSubscriptionGroups";
    }
}
