using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Engine.Text;
using Moonforge.Engine.UI;
using Moonforge.Engine.Window;
using Moonforge.Purchases;
using Moonforge.Views;

namespace Moonforge.Collections;

/// <summary>A subscription that runs: the gift of the day, or when the next one comes.</summary>
public sealed class SubscriptionInventoryCell : BaseInventoryCell
{
    private const double REFRESH_INTERVAL = 1;

    public Label? remainingPeriodsText;
    public SceneObject? timerPanel;
    public Label? timerMessageText;
    public Label? timerText;
    public Button? claimButton;

    public SubscriptionConfig? subscriptionConfig => data as SubscriptionConfig;

    public double lastRefreshTime { get; private set; }

    private static SubscriptionManager subscriptions => SubscriptionManager.instance;

    private static LocalizationManager texts => LocalizationManager.instance;

    public override void Populate(ICellData data)
    {
        base.Populate(data);
        if (subscriptionConfig is not { name: { } name } subscription)
            return;
        SetSprite(iconImage, SpriteManager.instance.LoadPrefixedSprite("SubscriptionIcon_", name));
        SetText(nameText, subscription.LocalizeName());
        SetText(descriptionText, texts.GetPrefixedText("InventoryDescription_", name));
        SetActive(infoButton, texts.HasPrefixedText("SubscriptionInfo_", name));
        SetText(timerMessageText, texts.GetText("SubscriptionCell_TimerMessage"));
        Refresh();
        if (!subscriptions.IsSubscriptionMarkedNew(subscription))
            return;
        MarkNew();
        subscriptions.MarkItemAsOld(subscription);
    }

    public override void Refresh()
    {
        lastRefreshTime = Clock.RealTime;
        if (subscriptionConfig is not { } subscription)
            return;
        if (!subscriptions.IsSubscriptionActive(subscription) || (!subscription.HasItems() && subscriptions.CanStartSubscription(subscription)))
        {
            SetActive(false);
            return;
        }
        var (current, total) = subscription.HasPeriodicRewards()
            ? (subscriptions.GetCurrentCollectionPeriod(subscription), subscription.GetNumCollectionPeriods())
            : (0, 0);
        var canClaim = subscriptions.CanCollectPeriodicReward(subscription, current);
        var remaining = total - current - (canClaim ? 0 : 1);
        var waits = !canClaim && current + 1 < total;
        SetActive(claimButton, canClaim);
        SetActive(remainingPeriodsText, remaining > 0);
        SetText(remainingPeriodsText, texts.GetText("SubscriptionCell_PeriodsRemaining", new Dictionary<string, string>
        {
            ["subscriptionName"] = subscription.LocalizeName(),
            ["period"] = $"{current}",
            ["totalPeriods"] = $"{total}",
            ["remainingPeriods"] = $"{remaining}",
        }));
        timerPanel?.SetActive(waits);
        SetText(timerText, waits ? texts.FormatTime(subscriptions.GetTimeUntilNextCollectionPeriod(subscription), 2) : "");
    }

    public void OnClaimButtonClick()
    {
        if (subscriptionConfig is not { } subscription)
            return;
        var period = subscriptions.GetCurrentCollectionPeriod(subscription);
        subscriptions.CollectPeriodicReward(subscription, period);
        ViewManager.instance.SendToCounters([.. subscription.periodicRewards!, .. subscription.GetCollectionBonusRewards(period) ?? []]);
        Refresh();
    }

    /// <summary>Also leads to where it can be ended: the shop doesn't show what one has.</summary>
    public void OnInfoClick() => DialogHelper.DisplayConfirmDialog(new()
    {
        titleText = subscriptionConfig!.LocalizeName(),
        messageText = texts.GetPrefixedText("SubscriptionInfo_", subscriptionConfig.name),
        cancelButtonText = texts.GetText("SubscriptionInventoryCell_Manage"),
        cancelButtonVisible = true,
        cancelButtonCallback = () => Browser.Open(subscriptions.GetManageSubscriptionsUrl()),
    });

    protected override void OnUpdate()
    {
        if (GameManager.IsReady() && Clock.RealTime > lastRefreshTime + REFRESH_INTERVAL)
            Refresh();
    }
}
