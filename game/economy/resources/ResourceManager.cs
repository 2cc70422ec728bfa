using System.Globalization;
using Moonforge.Core;
using Moonforge.LiveOps;
using Moonforge.Session;

namespace Moonforge.Economy;

/// <summary>
/// The player's wallet. A balance is read in whole units; a change stores the whole balance plus the delta as it came.
/// Nothing is saved here: callers queue the save.
/// </summary>
public sealed partial class ResourceManager : ResettableManager<ResourceManager>
{
    /// <summary>A balance changed by so much.</summary>
    public static event Action<string, double>? resourceAmountModifiedEvent;

    /// <summary>In the order in which each name was first added.</summary>
    public OrderedDictionary<string, ResourceConfig> resourceConfigsByName { get; } = [];

    public List<ResourceConfig> resourceConfigs { get; private set; } = [];

    /// <summary>The resources that come by themselves.</summary>
    public List<string> generatedResourceNames { get; } = [];

    public override IEnumerator<Wait> PreInitialize()
    {
        generatedResourceNames.Clear();
        resourceConfigs = [];
        resourceConfigsByName.Clear();
        var config = ConfigManager.instance.GetConfig<ResourcesConfig>();
        if (IsConfigMissing(config, "primary resources"))
            yield break;
        yield return Wait.NextFrame;
        AddRecords(config);
        if (GameManager.instance.gameMode == GameMode.UserEvent)
            AddRecords(UserEventManager.instance.activatedTemplate?.GetResourcesConfig());
        resourceConfigs = [.. resourceConfigsByName.Values];
        generatedResourceNames.AddRange(resourceConfigs
            .Where(record => record.generator != null && record.IsActive())
            .Select(record => record.name!));
        yield return Wait.NextFrame;
    }

    public override IEnumerator<Wait> Initialize()
    {
        if (IsAlreadyInitialized(initialized))
            yield break;
        ApplyAllResourceEffects();
        initialized = true;
        yield return Wait.NextFrame;
    }

    protected override void OnReset() => RemoveAllResourceEffects();

    public ResourceConfig? GetResourceConfig(string? resourceName) =>
        string.IsNullOrEmpty(resourceName) ? null : resourceConfigsByName.GetValueOrDefault(resourceName);

    public GameMode GetResourceGameMode(string? resourceName) => GetResourceConfig(resourceName)?.gameMode ?? GameMode.None;

    public bool HasResourceTag(string? resourceName, string tag) => GetResourceConfig(resourceName)?.HasTag(tag) == true;

    public List<string>? GetResourceNamesWithTag(string tag)
    {
        var names = resourceConfigs.Where(record => record.HasTag(tag)).Select(record => record.name!).ToList();
        return names.Count == 0 ? null : names;
    }

    /// <summary>The mode whose document holds the balance, for a caller who asks for one.</summary>
    public GameMode GetGameModeForUser(string? resourceName, GameMode targetGameMode) =>
        GetResourceGameMode(resourceName) == GameMode.Default ? GameMode.Default : targetGameMode;

    public double GetResourceAmount(string resourceName, GameMode gameMode = GameMode.None) =>
        Math.Floor(GetOwner(resourceName, gameMode)?.resources.GetValueOrDefault(resourceName) ?? 0);

    /// <summary>Stores a balance as it is, without a statistic or an event.</summary>
    public void SetResourceAmount(string resourceName, double amount, GameMode gameMode = GameMode.None)
    {
        if (GetOwner(resourceName, gameMode) is not { } user)
            return;
        user.resources[resourceName] = amount;
        RefreshResourceEffects(resourceName);
    }

    /// <summary>Earns or spends. A balance never falls below 0: what would lead there is reported.</summary>
    public void ModifyResourceAmount(string? resourceName, double delta, bool isBought = false, GameMode gameMode = GameMode.None)
    {
        if (string.IsNullOrEmpty(resourceName))
        {
            Log.Warning("Cannot modify resource amount; resourceName is null or empty.", this);
            return;
        }
        if (delta == 0 || double.IsNaN(delta))
        {
            Log.Warning("Cannot modify resource amount; delta is zero.", this);
            return;
        }
        if (GetOwner(resourceName, gameMode) == null)
        {
            Log.Warning("Cannot modify resource amount; user is null.", this);
            return;
        }
        var balance = GetResourceAmount(resourceName, gameMode);
        // An endless price leaves an endless purse as it was.
        var amount = double.IsInfinity(balance) ? balance : balance + delta;
        if (amount < 0)
            ReportNegativeAmount(resourceName, amount, delta);
        SetResourceAmount(resourceName, Math.Max(0, amount), gameMode);
        CountChange(resourceName, delta, isBought);
        if (resourceName == ResourceName.PREMIUM)
            UserManager.instance.AddPremiumGameLog(delta);
        resourceAmountModifiedEvent.Raise(resourceName, delta);
    }

    public void ModifyResourceAmounts(
        IReadOnlyDictionary<string, double>? amounts, bool subtract = false, bool isBought = false, GameMode gameMode = GameMode.None)
    {
        if (amounts == null)
            return;
        foreach (var (name, amount) in amounts)
            ModifyResourceAmount(name, subtract ? -amount : amount, isBought, gameMode);
    }

    public bool HasResourceAmount(string resourceName, double amount) => GetResourceAmount(resourceName) >= amount;

    public bool HasResourceAmounts(IReadOnlyDictionary<string, double>? amounts) =>
        amounts == null || amounts.All(entry => HasResourceAmount(entry.Key, entry.Value));

    /// <summary>All balances as they are now.</summary>
    public Dictionary<string, double> CloneResources() =>
        resourceConfigsByName.Keys.ToDictionary(name => name, name => GetResourceAmount(name));

    public static Dictionary<string, double>? AccumulateResources(
        Dictionary<string, double>? resources, IReadOnlyDictionary<string, double>? deltas)
    {
        foreach (var (name, amount) in deltas ?? new Dictionary<string, double>())
            resources = AccumulateResources(resources, name, amount);
        return resources;
    }

    public static Dictionary<string, double>? AccumulateResources(
        Dictionary<string, double>? resources, string? resourceName, double amount)
    {
        if (string.IsNullOrEmpty(resourceName))
            return resources;
        resources ??= [];
        resources[resourceName] = resources.GetValueOrDefault(resourceName) + amount;
        return resources;
    }

    /// <summary>Gives balances the values that a new player begins with.</summary>
    public void ResetResourceCounts(IReadOnlyList<string>? resourceNames)
    {
        if (resourceNames is not { Count: > 0 } || UserManager.instance.GetUser() is not { } user)
            return;
        if (user.resources == null)
        {
            Log.Warning("Cannot reset resources; resources is not set", this);
            return;
        }
        if (SessionManager.instance.GetDefaultUser() is not { } newPlayer)
            return;
        foreach (var name in resourceNames)
        {
            if (string.IsNullOrEmpty(name))
                Log.Warning("Cannot reset resource; resourceName is not set", this);
            else if (user.resources.ContainsKey(name))
                user.resources[name] = newPlayer.resources.GetValueOrDefault(name);
            else
                Log.Warning($"Cannot reset resource for {name}; resources does not contains resource name", this);
        }
    }

    /// <summary>The document that holds the balance.</summary>
    private UserModel? GetOwner(string resourceName, GameMode gameMode) =>
        UserManager.instance.GetUser(GetGameModeForUser(resourceName, gameMode));

    /// <summary>A later record of a name replaces the earlier one in its place.</summary>
    private void AddRecords(ResourcesConfig? config)
    {
        foreach (var record in config?.resources ?? [])
        {
            if (string.IsNullOrEmpty(record?.name))
                Log.Warning("Cannot add resource config; name is not set", this);
            else
                resourceConfigsByName[record.name] = record;
        }
    }

    private void CountChange(string resourceName, double delta, bool isBought)
    {
        if (delta > 0 && isBought && HasResourceTag(resourceName, ResourceTag.TRACK_BOUGHT))
            ModifyResourceBought(resourceName, delta);
        else if (delta > 0)
            ModifyResourceEarned(resourceName, delta);
        else if (HasResourceTag(resourceName, ResourceTag.TRACK_SPEND))
            ModifyResourceSpent(resourceName, -delta);
    }

    private static void ReportNegativeAmount(string resourceName, double amount, double delta) =>
        LogManager.instance.SendLog("NegativeResourceError", Environment.StackTrace, LogType.Error, new()
        {
            ["ResourceName"] = resourceName,
            ["NewValue"] = amount.ToString(CultureInfo.InvariantCulture),
            ["Delta"] = delta.ToString(CultureInfo.InvariantCulture),
            ["ErrorName"] = "Negative Resource",
            ["ErrorMessage"] = "ResourceManager attempted to set a negative resource value.",
        });
}
