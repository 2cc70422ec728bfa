using Halvix;
using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Platform;
using Moonforge.Session;

namespace Moonforge.Purchases;

/// <summary>What subscriptions pay, period by period. Periods count from 0, times are server time.</summary>
public sealed partial class SubscriptionManager
{
    /// <summary>The period that runs, also past the last one; -1 when there is none.</summary>
    public int GetCurrentCollectionPeriod(SubscriptionConfig? config)
    {
        var model = GetSubscription(config);
        var missing = config == null ? "subscription config is null."
            : config.collectionPeriod < 1 ? "collection period is not set."
            : model == null ? "subcription model is null."
            : null;
        if (missing != null)
        {
            Log.Warning($"Cannot get current collection period; {missing}", this);
            return -1;
        }
        model!.startTime = TimeHelper.CorrectStart(model.startTime);
        return TimeHelper.GetTimeElapsedSinceEvent(model.startTime) / config!.collectionPeriod;
    }

    /// <summary>When the reward of a period was collected; 0 is not yet.</summary>
    public int GetCollectionTime(SubscriptionConfig? config, int collectionPeriod) =>
        GetSubscription(config)?.collectionTimes?.ElementAtOrDefault(collectionPeriod) ?? 0;

    public void SetCollectionTime(SubscriptionConfig? config, int collectionPeriod, int collectionTime)
    {
        var model = GetSubscription(config);
        var missing = model == null ? "subscription model is null."
            : model.collectionTimes == null ? "collection times is null."
            : collectionPeriod >= model.collectionTimes.Length ? "collection period exceeds collection times length."
            : null;
        if (missing == null)
            model!.collectionTimes![collectionPeriod] = collectionTime;
        else
            Log.Warning($"Cannot set collection time; {missing}", this);
    }

    public int GetCurrentPeriodCollectionTime(SubscriptionConfig? config) => GetCollectionTime(config, GetCurrentCollectionPeriod(config));

    public bool HasCollectedCurrentPeriodReward(SubscriptionConfig? config) => GetCurrentPeriodCollectionTime(config) > 0;

    /// <summary>0 for a period that the term doesn't have.</summary>
    public int GetCollectionPeriodStartTime(SubscriptionConfig? config, int collectionPeriod) =>
        GetSubscription(config) is { } model && collectionPeriod < config!.GetNumCollectionPeriods()
            ? model.startTime + collectionPeriod * config.collectionPeriod
            : 0;

    /// <summary>0 when no other period follows.</summary>
    public int GetNextCollectionPeriodStartTime(SubscriptionConfig? config) =>
        GetCurrentCollectionPeriod(config) is >= 0 and var period ? GetCollectionPeriodStartTime(config, period + 1) : 0;

    public int GetTimeUntilNextCollectionPeriod(SubscriptionConfig? config) =>
        GetNextCollectionPeriodStartTime(config) is > 0 and var start ? TimeHelper.GetTimeRemainingUntilEvent(start) : 0;

    public bool CanCollectPeriodicReward(SubscriptionConfig? config, int collectionPeriod) =>
        config?.HasPeriodicRewards() == true
        && collectionPeriod >= 0 && collectionPeriod < config.GetNumCollectionPeriods()
        && GetCollectionTime(config, collectionPeriod) == 0;

    /// <summary>Pays what a period brings, and saves.</summary>
    public void CollectPeriodicReward(SubscriptionConfig? config, int collectionPeriod)
    {
        if (TryPayPeriod(config, collectionPeriod))
            SessionManager.instance.SaveUserImmediately();
    }

    private bool TryPayPeriod(SubscriptionConfig? config, int collectionPeriod)
    {
        if (!CanCollectPeriodicReward(config, collectionPeriod))
        {
            Log.Warning("Cannot collect periodic reward.", this);
            return false;
        }
        var transaction = new EconomyAnalyticsEvent
        {
            type = "Subscription",
            summary = RewardHelper.SummarizeRewards(config!.periodicRewards),
            context = $"D{collectionPeriod + 1:00}_of_subscription",
        };
        SetCollectionTime(config, collectionPeriod, TimeManager.instance.GetServerTime());
        RewardHelper.ApplyRewards(
            [.. config.periodicRewards!, .. config.GetCollectionBonusRewards(collectionPeriod) ?? []], displayMessages: true);
        AnalyticsHelper.TrackEvent(transaction);
        return true;
    }
}
