/*
 * Indexes the subscription configs by name, group, product id and shop item, and keeps a list of
 * those believed to run. PreInitialize empties these tables and fills them through
 * AddSubscriptionConfig; Initialize then lists the active ones, waits for the store platform and
 * updates the models. From then on OnUpdate asks for that update again once the refresh period has
 * passed, and so does the platform's late initialization. The lookups only read the tables, so
 * PreInitialize has to run before them.
 */
using Halvix;
using Moonforge.Core;
using Moonforge.LiveOps;
using Moonforge.Rules;
using Moonforge.Session;

namespace Moonforge.Purchases;

/// <summary>
/// Knows the subscriptions, which of them run and what they still owe the player. One counts as active while its model says
/// so; those that the game believes to run are listed besides, and go from the list when they end.
/// </summary>
public sealed partial class SubscriptionManager : ResettableManager<SubscriptionManager>
{
    /// <summary>
    /// In the unit of Clock.RealTime, against which OnUpdate measures it.
    /// </summary>
    private const float REFRESH_PERIOD = 60;

    private double m_lastRefreshTime;

    public delegate void SubscriptionConfigDelegate(SubscriptionConfig subscriptionConfig);

    /// <summary>A subscription has begun, or it has ended.</summary>
    public static event SubscriptionConfigDelegate? subscriptionModifiedEvent;

    /// <summary>
    /// Null until PreInitialize has run, and still null after it when the config is missing.
    /// </summary>
    public SubscriptionsConfig? primaryConfig { get; private set; }

    /// <summary>
    /// A snapshot of the values by name, taken at the end of PreInitialize; a config added later
    /// shows up in the tables but not here.
    /// </summary>
    public List<SubscriptionConfig> subscriptionConfigs { get; private set; } = [];

    /// <summary>In the order in which each name was first added.</summary>
    public OrderedDictionary<string, SubscriptionConfig> subscriptionConfigsByName { get; } = [];

    public Dictionary<string, List<SubscriptionConfig>> subscriptionConfigsByGroup { get; } = [];

    public Dictionary<string, SubscriptionConfig> subscriptionConfigsByProductId { get; } = [];

    public Dictionary<string, SubscriptionConfig> subscriptionConfigsByShopItemConfigName { get; } = [];

    /// <summary>
    /// AddActive keeps it free of duplicates.
    /// </summary>
    public List<SubscriptionConfig> activeSubscriptionConfigs { get; } = [];

    public override IEnumerator<Wait> PreInitialize()
    {
        // The group lists are appended to, so without this clearing a second run would enter each
        // config in them twice.
        subscriptionConfigs = [];
        subscriptionConfigsByName.Clear();
        subscriptionConfigsByGroup.Clear();
        subscriptionConfigsByProductId.Clear();
        subscriptionConfigsByShopItemConfigName.Clear();
        activeSubscriptionConfigs.Clear();
        primaryConfig = ConfigManager.instance.GetConfig<SubscriptionsConfig>();
        // Stops here with all tables empty, so lookups find nothing instead of stale configs.
        if (IsConfigMissing(primaryConfig, "subscriptions"))
            yield break;
        yield return Wait.NextFrame;
        primaryConfig.subscriptions?.ForEach(AddSubscriptionConfig);
        // Comes after the regular configs so that a template's subscription of the same name
        // replaces the regular one in the table by name.
        if (GameManager.instance.gameMode == GameMode.UserEvent)
            UserEventManager.instance.activatedTemplate?.GetSubscriptionsConfig()?.subscriptions?.ForEach(AddSubscriptionConfig);
        subscriptionConfigs = [.. subscriptionConfigsByName.Values];
        yield return Wait.NextFrame;
    }

    public override IEnumerator<Wait> Initialize()
    {
        if (IsAlreadyInitialized(initialized))
            yield break;
        foreach (var config in GetActiveSubscriptionConfigs() ?? [])
            AddActive(config);
        var platform = IAPPlatformManager.instance;
        // A platform that has put off its initialization would hold up loading here, so it isn't
        // waited for; its lateInitialization event runs the model update later.
        while (!platform.initialized && !platform.hasDeferredInitialization)
            yield return Wait.NextFrame;
        UpdateSubscriptionModels();
        // Set only after the first model update, because OnUpdate does nothing until then.
        initialized = true;
        yield return Wait.NextFrame;
    }

    public List<SubscriptionConfig> GetSubscriptionConfigs() => subscriptionConfigs;

    /// <summary>
    /// Unlike the other lookups, this one logs a warning when nothing is found. A null name is
    /// replaced first, since a dictionary throws on a null key.
    /// </summary>
    public SubscriptionConfig? GetSubscriptionConfig(string? subscriptionName)
    {
        var config = subscriptionConfigsByName.GetValueOrDefault(subscriptionName ?? "");
        if (config == null)
            Log.Warning($"Cannot find subscription config for {subscriptionName}.", this);
        return config;
    }

    public List<SubscriptionConfig>? GetSubscriptionConfigsInGroup(string? groupName) =>
        subscriptionConfigsByGroup.GetValueOrDefault(groupName ?? "");

    public SubscriptionConfig? GetSubscriptionConfigByProductId(string? productId) =>
        subscriptionConfigsByProductId.GetValueOrDefault(productId ?? "");

    public SubscriptionConfig? GetSubscriptionConfigByShopItemConfigName(string? name) =>
        subscriptionConfigsByShopItemConfigName.GetValueOrDefault(name ?? "");

    /// <summary>Those that can be had now; null when there is none.</summary>
    public List<SubscriptionConfig>? GetAvailableSubscriptionConfigs() =>
        subscriptionConfigs.FindAll(config => PrerequisiteHelper.CheckPrerequisites(config.prereqs)) is { Count: > 0 } available ? available : null;

    /// <summary>The page on which players end their subscriptions.</summary>
    public string? GetManageSubscriptionsUrl() => PlatformUtil.isAndroid ? primaryConfig?.androidManageSubscriptionsUrl
        : PlatformUtil.isIPhone ? primaryConfig?.iOSManageSubscriptionsUrl
        : null;

    public void AddSubscriptionConfig(SubscriptionConfig? config)
    {
        if (config?.name == null)
        {
            Log.Warning("Failed to add subscriptionConfig, instance was null.", this);
            return;
        }
        // Overwriting keeps the position of the first entry, so the order of names stays stable.
        subscriptionConfigsByName[config.name] = config;
        // A config without a product id is left out of this table only.
        if (config.GetProductId() is { } productId)
            subscriptionConfigsByProductId[productId] = config;
        subscriptionConfigsByShopItemConfigName[config.shopItemConfigName ?? ""] = config;
        // Subscriptions without a group share the NONE list; the shop category cell splits them up
        // again, one to a group.
        var group = string.IsNullOrEmpty(config.subscriptionGroup) ? SubscriptionGroupName.NONE : config.subscriptionGroup;
        if (!subscriptionConfigsByGroup.TryGetValue(group, out var members))
            subscriptionConfigsByGroup[group] = members = [];
        members.Add(config);
    }

    /// <summary>The player has yet to look at it.</summary>
    public bool IsSubscriptionMarkedNew(SubscriptionConfig? config) => config != null && UserManager.instance.GetCounter(GetSeenKey(config)) < 1;

    /// <summary>
    /// Any count from 1 up means seen, which is what IsSubscriptionMarkedNew tests.
    /// </summary>
    public void MarkItemAsOld(SubscriptionConfig config) => UserManager.instance.SetCounter(GetSeenKey(config), 1);

    public bool IsAnySubscriptionMarkedNew() => GetActiveSubscriptionConfigs()?.Exists(IsSubscriptionMarkedNew) == true;

    /// <summary>Nothing is shown to who comes back.</summary>
    public bool TryDisplayInterstitialDialog() => false;

    /// <summary>
    /// The event is static, so OnDestroyed has to detach the handler, or the event would go on
    /// calling a destroyed manager.
    /// </summary>
    protected override void OnCreated() => IAPPlatformManager.lateInitialization += UpdateSubscriptionModels;

    protected override void OnDestroyed() => IAPPlatformManager.lateInitialization -= UpdateSubscriptionModels;

    protected override void OnUpdate()
    {
        // With a last refresh at 100, nothing happens at 159, and the update runs from 160 on.
        if (!initialized || !GameManager.IsReady() || Clock.RealTime < m_lastRefreshTime + REFRESH_PERIOD)
            return;
        // The store's infos are asked for first, so that the models are updated after them.
        IAPPlatformManager.instance.UpdateSubscriptionInfos();
        UpdateSubscriptionModels();
    }

    /// <summary>
    /// Built on the config's name, so a renamed subscription counts as new again.
    /// </summary>
    private static string GetSeenKey(SubscriptionConfig config) => "subscription_seen_" + config.name;

    private void AddActive(SubscriptionConfig config)
    {
        if (!activeSubscriptionConfigs.Contains(config))
            activeSubscriptionConfigs.Add(config);
    }
}
