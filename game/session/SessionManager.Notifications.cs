using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Platform;
using Moonforge.Prestige;
using Moonforge.Production;
using Moonforge.Purchases;
using Moonforge.Rules;
using Moonforge.Shop;
using Moonforge.Trophies;

namespace Moonforge.Session;

/// <summary>What the device tells the player while the game is closed, worked out anew from the state at every save.</summary>
public sealed partial class SessionManager
{
    private const int SUBSCRIPTION_DELAY = 5 * 60;

    private readonly List<LocalNotificationModel> m_scheduledLocalNotifications = [];

    public void ScheduleLocalNotifications()
    {
        // On the way to a market the quests of one game may meet the settings of the other. The last reminders hold.
        if (IAPManager.instance.HasPendingPurchase() || GameManager.instance.switchingMode)
            return;
        var notifications = m_scheduledLocalNotifications;
        notifications.Clear();
        AddShopLocalNotifications(notifications);
        AddSubscriptionLocalNotifications(notifications);
        AddRetentionLocalNotifications(notifications);
        AddAutomationLocalNotification(notifications);
        AddQuestRewardNotification(notifications);
        AddAdBonusExpirationLocalNotifications(notifications);
        NotificationManager.instance.ScheduleLocalNotifications(notifications, cancelScheduledNotifications: true);
    }

    public void AddShopLocalNotifications(List<LocalNotificationModel> notifications)
    {
        var shop = ShopManager.instance;
        if (!shop.initialized || NotificationManager.instance.config is not { cooldownNotificationShopCategoryNames: { } categories } config)
            return;
        foreach (var item in categories.SelectMany(category => shop.GetShopItemConfigsInCategory(category) ?? []))
        {
            if (item is not ITimePeriodShopItemConfig timedItem || timedItem.GetCooldownPeriod() < 1)
                continue;
            var remaining = SmartShopSystemHelper.GetRemainingCooldownTimer(timedItem);
            var textKey = "ShopItemNotification_" + item.GetName();
            if (remaining < 1 || !LocalizationManager.instance.HasText(textKey))
                continue;
            notifications.Add(MakeNotification(
                LocalNotificationType.Shop, item.GetName(), Math.Max(remaining, config.minimumShopCooldownNotificationTime),
                LocalizationManager.instance.GetText(textKey)));
        }
    }

    public void AddSubscriptionLocalNotifications(List<LocalNotificationModel> notifications)
    {
        var subscriptions = SubscriptionManager.instance;
        if (!subscriptions.initialized)
            return;
        foreach (var config in subscriptions.GetActiveSubscriptionConfigs() ?? [])
        {
            if (config.HasPeriodicRewards() && GetPeriodicRewardDelay(config) is { } delay and >= 0)
                Add("Subscription_PeriodicRewards", delay, config);
            if (config.HasItems() && subscriptions.GetSubscription(config.name) is { } subscription)
                Add("Subscription_Expired", subscription.startTime + config.duration - TimeManager.instance.GetServerTime(), config);
        }

        void Add(string name, int delay, SubscriptionConfig config) => notifications.Add(MakeNotification(
            LocalNotificationType.Subscription, name, delay + SUBSCRIPTION_DELAY,
            GetNotificationText(name, new() { ["subscriptionName"] = config.LocalizeName() })));
    }

    public void AddRetentionLocalNotifications(List<LocalNotificationModel> notifications) =>
        notifications.Add(MakeNotification(LocalNotificationType.Retention, "Retention_1Day", TimeUtil.SECONDS_PER_DAY));

    public void AddAutomationLocalNotification(List<LocalNotificationModel> notifications)
    {
        if (NotificationManager.instance.config is { } config && !InvestmentManager.instance.HasMinimumAutomation())
        {
            notifications.Add(MakeNotification(
                LocalNotificationType.Retention, "Retention_Automation", config.automationLocalNotificationTime));
        }
    }

    /// <summary>One reminder is enough, however many quests are done.</summary>
    public void AddQuestRewardNotification(List<LocalNotificationModel> notifications)
    {
        var trophies = TrophyManager.instance;
        // A town that has just come back from a copy is saved before there are any.
        if (trophies.config == null)
            return;
        var quests = PrestigeManager.instance.GetCurrentlyDisplayedQuests() ?? [];
        if (NotificationManager.instance.config != null && quests.Exists(HasUnclaimedRewards))
            notifications.Add(MakeNotification(LocalNotificationType.Retention, "Retention_Quest_Reward_Available", 0));

        bool HasUnclaimedRewards(string quest) =>
            trophies.GetTrophyConfig(quest) is { } config && trophies.HasUnclaimedRewards(quest, config.GetTrophyType());
    }

    public void AddAdBonusExpirationLocalNotifications(List<LocalNotificationModel> notifications)
    {
        var remaining = AbilityManager.instance.GetDurationRemaining("AdInvestmentBonus");
        if (remaining >= 1 && NotificationManager.instance.config is { } config)
        {
            notifications.Add(MakeNotification(
                LocalNotificationType.Ad, "Ad_BonusExpiration", Math.Max(remaining, config.minimumAdBonusNotificationTime)));
        }
    }

    /// <summary>Seconds until a reward can be collected; null when none is to come.</summary>
    private static int? GetPeriodicRewardDelay(SubscriptionConfig config)
    {
        var subscriptions = SubscriptionManager.instance;
        var period = subscriptions.GetCurrentCollectionPeriod(config);
        if (subscriptions.CanCollectPeriodicReward(config, period))
            return 0;
        return period + 1 < config.GetNumCollectionPeriods()
            ? subscriptions.GetCollectionPeriodStartTime(config, period + 1) - TimeManager.instance.GetServerTime()
            : null;
    }

    private static LocalNotificationModel MakeNotification(LocalNotificationType type, string? name, int delay, string? message = null) => new()
    {
        type = type,
        name = name,
        fireDate = Clock.UtcNow.ToLocalTime().AddSeconds(delay),
        message = message ?? GetNotificationText(name),
    };

    private static string GetNotificationText(string? name, Dictionary<string, string>? replacements = null) =>
        LocalizationManager.instance.GetPrefixedText("LocalNotification_", name, replacements);
}
