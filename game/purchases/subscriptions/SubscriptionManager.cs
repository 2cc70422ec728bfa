using Moonforge.Core;
using Moonforge.Session;

namespace Moonforge.Purchases;

/// <summary>Knows which subscriptions run and what they still owe the player. None is sold yet.</summary>
public sealed class SubscriptionManager : BaseManager<SubscriptionManager>
{
    public bool initialized { get; private set; }

    public List<SubscriptionConfig>? subscriptionConfigs { get; private set; }

    public List<SubscriptionConfig>? GetActiveSubscriptionConfigs() =>
        subscriptionConfigs?.FindAll(config => GetSubscription(config.name)?.isActive == true) is { Count: > 0 } active ? active : null;

    public SubscriptionModel? GetSubscription(string? subscriptionName) =>
        UserManager.instance.GetUser(GameMode.Default)?.subscriptions?.GetValueOrDefault(subscriptionName ?? "");

    public int GetCurrentCollectionPeriod(SubscriptionConfig config) => config.collectionPeriod < 1
        ? -1
        : (TimeManager.instance.GetServerTime() - (GetSubscription(config.name)?.startTime ?? 0)) / config.collectionPeriod;

    public int GetCollectionPeriodStartTime(SubscriptionConfig config, int period) =>
        GetSubscription(config.name) is { } subscription && period >= 0 && period < config.GetNumCollectionPeriods()
            ? subscription.startTime + period * config.collectionPeriod
            : 0;

    public bool CanCollectPeriodicReward(SubscriptionConfig config, int period) => config.HasPeriodicRewards()
        && period >= 0 && period < config.GetNumCollectionPeriods()
        && !(GetSubscription(config.name)?.collectionTimes?.ElementAtOrDefault(period) > 0);
}
