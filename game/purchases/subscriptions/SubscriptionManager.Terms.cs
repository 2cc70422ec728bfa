using Halvix;
using Moonforge.Core;
using Moonforge.Session;

namespace Moonforge.Purchases;

/// <summary>When subscriptions begin and end.</summary>
public sealed partial class SubscriptionManager
{
    public Dictionary<string, SubscriptionModel>? GetSubscriptions(GameMode gameMode) => UserManager.instance.GetUser(gameMode)?.subscriptions;

    public SubscriptionModel? GetSubscription(string? subscriptionName, bool createIfEmpty = false) =>
        GetSubscription(GetSubscriptionConfig(subscriptionName), createIfEmpty);

    public SubscriptionModel? GetSubscription(SubscriptionConfig? config, bool createIfEmpty = false)
    {
        if (config == null || GetSubscriptions(config.gameMode) is not { } subscriptions)
            return null;
        if (!subscriptions.TryGetValue(config.name!, out var model) && createIfEmpty)
            subscriptions[config.name!] = model = new();
        return model;
    }

    public bool IsSubscriptionActive(string? subscriptionName) => GetSubscription(subscriptionName)?.isActive == true;

    public bool IsSubscriptionActive(SubscriptionConfig? config) => config != null && IsSubscriptionActive(config.name);

    public bool IsSubscriptionInGroupActive(string? subscriptionGroupName) =>
        GetSubscriptionConfigsInGroup(subscriptionGroupName)?.Exists(IsSubscriptionActive) == true;

    /// <summary>Those that are active; null when none is.</summary>
    public List<SubscriptionConfig>? GetActiveSubscriptionConfigs() =>
        subscriptionConfigs.FindAll(IsSubscriptionActive) is { Count: > 0 } active ? active : null;

    /// <summary>The one that runs of a group whose members exclude each other.</summary>
    public SubscriptionConfig? GetActiveSubscriptionConfigForGroup(string? subscriptionGroup) =>
        string.IsNullOrEmpty(subscriptionGroup) || subscriptionGroup == SubscriptionGroupName.NONE
            ? null
            : activeSubscriptionConfigs.Find(config => config.subscriptionGroup == subscriptionGroup);

    public SubscriptionModel? GetActiveSubscriptionModelForGroup(string? subscriptionGroup) =>
        GetSubscription(GetActiveSubscriptionConfigForGroup(subscriptionGroup));

    public int GetActiveSubscriptionItemCount(string itemName) =>
        GetActiveSubscriptionConfigs()?.Sum(config => config.GetItemCount(itemName)) ?? 0;

    public void StartSubscription(string? subscriptionName) => StartSubscription(GetSubscriptionConfig(subscriptionName));

    /// <summary>Begins a new term, pays its first period, and ends the other subscription of the group.</summary>
    public void StartSubscription(SubscriptionConfig? config)
    {
        if (config == null)
        {
            Log.Error("Unable to start subscription; subscription config is null.", this);
            return;
        }
        if (GetSubscription(config, createIfEmpty: true) is not { } model)
            return;
        model.startTime = TimeManager.instance.GetServerTime();
        // What is left from the last term would end this one too early.
        model.expireDate = model.cancelDate = null;
        UpdateSubscriptionModel(config, IAPPlatformManager.instance.GetCurrentSubscriptionInfo(config.GetProductId()));
        if (config.GetNumCollectionPeriods() is > 0 and var periods)
            model.collectionTimes = new int[periods];
        // Half a purchase must not be saved: who grants it saves.
        if (config.HasPeriodicRewards())
            TryPayPeriod(config, 0);
        if (GetActiveSubscriptionConfigForGroup(config.subscriptionGroup) is { } other && other.name != config.name)
            CancelSubscription(other);
        AddActive(config);
        subscriptionModifiedEvent.RaiseEach(handler => handler(config));
    }

    public bool CanStartSubscription(string? subscriptionName) => CanStartSubscription(GetSubscriptionConfig(subscriptionName));

    /// <summary>Whether a term can begin: none runs, or the last reward of the one that runs is collected.</summary>
    public bool CanStartSubscription(SubscriptionConfig? config)
    {
        if (config == null || !IsSubscriptionActive(config))
            return config != null;
        return config.HasPeriodicRewards()
            && GetCurrentCollectionPeriod(config) == config.GetNumCollectionPeriods() - 1
            && HasCollectedCurrentPeriodReward(config);
    }

    public void CancelSubscription(string? subscriptionName) => CancelSubscription(GetSubscriptionConfig(subscriptionName));

    public void CancelSubscription(SubscriptionConfig? config)
    {
        if (config == null || GetSubscriptions(config.gameMode)?.Remove(config.name!) != true)
            return;
        activeSubscriptionConfigs.Remove(config);
        subscriptionModifiedEvent.RaiseEach(handler => handler(config));
    }

    /// <summary>Takes those off the list that are active no more. Their models stay.</summary>
    public void PruneActiveSubscriptionConfigs()
    {
        foreach (var config in activeSubscriptionConfigs.FindAll(config => !IsSubscriptionActive(config)))
        {
            activeSubscriptionConfigs.Remove(config);
            subscriptionModifiedEvent.RaiseEach(handler => handler(config));
        }
    }

    /// <summary>Takes over what the store knows of a subscription. Without the store, a term lasts as long as it is meant to.</summary>
    public void UpdateSubscriptionModel(SubscriptionConfig? config, StoreSubscription? storeInfo)
    {
        if (config == null)
        {
            Log.Info("SubscriptionConfig is null, cannot update subscription model.", this);
            return;
        }
        if (GetSubscription(config, createIfEmpty: true) is not { } model)
            return;
        model.isActive = storeInfo == null || storeInfo.isSubscribed == true;
        model.isAutoRenewing = storeInfo?.isAutoRenewing == true;
        if (storeInfo != null)
        {
            model.expireDate = storeInfo.expireDate;
            model.cancelDate = storeInfo.cancelDate;
            CorrectTerm(config, model);
            return;
        }
        Log.Error($"Updating subscription model for \"{config.name}\" without a current SubscriptionInfo. "
            + "The expire date may differ from what shows on the user's receipt.", this);
        SetExpireDate(config, model);
    }

    /// <summary>
    /// The store says that a term runs which should be over, or of which nothing is known: the clock was wrong, or the state is
    /// lost. Its gifts are paid for all the same.
    /// </summary>
    private static void CorrectTerm(SubscriptionConfig config, SubscriptionModel model)
    {
        // A month that is renewed at the market begins at home, unless somebody else is there first.
        if (GameManager.instance.gameMode != GameMode.Default
            || model is not { isActive: true, expireDate: { } end } || config.GetNumCollectionPeriods() is not (> 0 and var periods)
            || TimeHelper.GetTimeElapsedSinceEvent(model.startTime) < config.duration)
        {
            return;
        }
        model.startTime = TimeUtil.ToUnixTimestamp(end) - config.duration;
        // The renewal may have gone to another town on this device. What was collected since then keeps its day.
        var collected = Array.FindAll(model.collectionTimes ?? [], time => time >= model.startTime);
        model.collectionTimes = [.. Enumerable.Range(0, periods).Select(period =>
            Array.Find(collected, time => (time - model.startTime) / config.collectionPeriod == period))];
    }

    /// <summary>Asks the store how things stand, and ends what has run out.</summary>
    public void UpdateSubscriptionModels()
    {
        m_lastRefreshTime = Clock.RealTime;
        var platform = IAPPlatformManager.instance;
        if (!platform.initialized)
            return;
        foreach (var (productId, info) in platform.currentSubscriptionInfosByProductId)
        {
            if (GetSubscriptionConfigByProductId(productId) is { } config)
                UpdateSubscriptionModel(config, info);
            else
                Log.Error($"Failed to find subscription config for product id \"{productId}\", cannot update subscription model.", this);
        }
        activeSubscriptionConfigs.FindAll(IsExpired).ForEach(CancelSubscription);
        PruneActiveSubscriptionConfigs();
    }

    /// <summary>What the store still knows doesn't end here.</summary>
    private bool IsExpired(SubscriptionConfig config)
    {
        if (config.GetProductId() is not { } productId
            || IAPPlatformManager.instance.GetCurrentSubscriptionInfo(productId) != null
            || GetSubscription(config) is not { } model)
        {
            return false;
        }
        if (model.expireDate == null)
        {
            Log.Error($"An active subscription (\"{config.name}\") has no expire date set. The expire date will be updated using the "
                + "associated SubscriptionConfig's duration, which may result in an expire date that differs from the what shows on "
                + "the user's receipt.", this);
            SetExpireDate(config, model);
        }
        return TimeUtil.epoch.AddSeconds(TimeManager.instance.GetServerTime()) > model.expireDate;
    }

    private static void SetExpireDate(SubscriptionConfig config, SubscriptionModel model)
    {
        if (model.startTime < 1)
            model.startTime = TimeManager.instance.GetServerTime();
        model.expireDate ??= TimeUtil.epoch.AddSeconds((double)model.startTime + config.duration);
    }
}
