using Moonforge.Core;
using Moonforge.LiveOps;
using Moonforge.Session;

namespace Moonforge.Rules;

/// <summary>Runs the timed boosts: when they end, how they add up, and what they do to the traits meanwhile.</summary>
public sealed class AbilityManager : BaseManager<AbilityManager>
{
    private const float UPDATE_INTERVAL = 1;

    private float m_intervalTimer;

    public static event Action<string>? abilityActivatedEvent;

    public static event Action<string>? abilityExpiredEvent;

    public AbilitiesConfig? config { get; private set; }

    public bool initialized { get; private set; }

    public Dictionary<string, AbilityConfig> abilityConfigsByName { get; } = [];

    public Dictionary<string, List<AbilityConfig>> abilityConfigsByCategory { get; } = [];

    /// <summary>What is applied now, by the boost's name.</summary>
    public Dictionary<string, List<IEffectApplicator>> appliedAbilities { get; } = [];

    public IEnumerator<Wait> PreInitialize()
    {
        var gameMode = GameManager.instance.gameMode;
        if (gameMode == GameMode.Default)
            Configure(ConfigManager.instance.GetConfig<AbilitiesConfig>());
        else if (gameMode == GameMode.UserEvent && UserEventManager.instance.HasActivatedEvent())
            Configure(UserEventManager.instance.activatedTemplate!.GetAbilitiesConfig());
        else
            Log.Warning($"Unable to load config, unsupported game mode: {gameMode}", this);
        if (config == null)
        {
            Log.Error("Unable to load abilities config.", this);
            StopSteps();
            yield break;
        }
        yield return Wait.NextFrame;
    }

    internal void Configure(AbilitiesConfig? abilitiesConfig)
    {
        config = abilitiesConfig;
        abilityConfigsByName.Clear();
        abilityConfigsByCategory.Clear();
        foreach (var ability in config?.abilities ?? [])
            AddConfig(ability);
    }

    public IEnumerator<Wait> Initialize()
    {
        if (initialized)
        {
            Log.Warning($"{nameof(AbilityManager)} is already initialized.", this);
            yield break;
        }
        foreach (var (name, ability) in GetAbilities() ?? [])
        {
            if (GetDurationRemaining(name) >= 1 && GetAbilityConfig(name) is { } record)
                ApplyAbility(name, record.stack == AbilityStackType.Effects ? ability.effectsStackCount : 1);
        }
        initialized = true;
        yield return Wait.NextFrame;
    }

    public IEnumerator<Wait> Reset(bool initialize)
    {
        initialized = false;
        RemoveAllAbilities();
        yield return StartSteps(initialize ? Initialize() : PreInitialize());
    }

    public List<AbilityConfig>? GetAbilityConfigs()
    {
        if (config == null)
            Log.Warning("Config is not set.", this);
        return config?.abilities;
    }

    public AbilityConfig? GetAbilityConfig(string? abilityName)
    {
        if (abilityName != null && abilityConfigsByName.TryGetValue(abilityName, out var record))
            return record;
        Log.Warning(config == null ? "Ability configs are null." : $"Cannot find ability config for {abilityName}.", this);
        return null;
    }

    public Dictionary<string, AbilityModel>? GetAbilities() => UserManager.instance.GetUser()?.abilities;

    public AbilityModel? GetAbility(string abilityName, bool createIfEmpty = false)
    {
        if (GetAbilities() is not { } abilities)
            return null;
        var ability = abilities.GetValueOrDefault(abilityName);
        if (ability == null && createIfEmpty)
            abilities[abilityName] = ability = new AbilityModel();
        return ability;
    }

    public int GetStartTime(string abilityName) => GetAbility(abilityName)?.startTime ?? 0;

    public int GetEndTime(string abilityName) => GetAbility(abilityName)?.endTime ?? 0;

    public int GetEffectsStackCount(string abilityName) => GetAbility(abilityName)?.effectsStackCount ?? 0;

    public int GetCooldown(string abilityName) => GetAbilityConfig(abilityName)?.cooldown ?? 0;

    public int GetAbilityResetWindow(string abilityName) => GetAbilityConfig(abilityName)?.maxDurationResetWindow ?? 0;

    public AbilityStackType GetAbilityStackType(string abilityName) => GetAbilityConfig(abilityName)?.stack ?? AbilityStackType.None;

    public bool IsPermanentAbility(string abilityName) => GetAbilityConfig(abilityName)?.permanent ?? false;

    public int GetMaxDuration(string abilityName) => GetAbilityConfig(abilityName)?.GetCap() ?? 0;

    public int GetDurationRemaining(string abilityName) => Math.Max(0, GetEndTime(abilityName) - Now);

    /// <summary>Seconds until an ended boost can begin again.</summary>
    public int GetCooldownRemaining(string abilityName) => GetDurationRemaining(abilityName) > 0
        ? 0
        : ToSeconds((long)GetEndTime(abilityName) + GetCooldown(abilityName) - Now);

    /// <summary>Whether the next activation begins a new window, over which the cap counts.</summary>
    public bool CanReset(string abilityName) =>
        Now >= (long)GetStartTime(abilityName) + GetMaxDuration(abilityName) - GetAbilityResetWindow(abilityName);

    /// <summary>Seconds of the cap that are used up, for an activation now.</summary>
    public int GetDurationUsed(string abilityName) => CanReset(abilityName)
        ? GetDurationRemaining(abilityName)
        : Math.Max(Now, GetEndTime(abilityName)) - GetStartTime(abilityName);

    /// <summary>How many more activations of a reward fit under the cap.</summary>
    public int GetRemainingActivations(AbilityReward abilityReward)
    {
        if (abilityReward is not { abilityName: { } name, duration: >= 1 })
            return 0;
        var total = GetMaxDuration(name) / abilityReward.duration;
        var begin = CanReset(name) ? Now : GetStartTime(name);
        var used = Math.Ceiling((GetEndTime(name) - (double)begin) / abilityReward.duration);
        return (int)Math.Min(total - used, total);
    }

    /// <summary>The boosts that ended strictly between two moments, with their ends.</summary>
    public Dictionary<string, int>? GetAbilitiesThatExpiredBetweenTimestamps(int startTimestamp, int endTimestamp)
    {
        var expired = (GetAbilities() ?? [])
            .Where(entry => entry.Value.endTime > startTimestamp && entry.Value.endTime < endTimestamp)
            .ToDictionary(entry => entry.Key, entry => entry.Value.endTime);
        return expired.Count == 0 ? null : expired;
    }

    public List<IEffectApplicator>? GetAppliedEffects(string? abilityName) =>
        string.IsNullOrEmpty(abilityName) ? null : appliedAbilities.GetValueOrDefault(abilityName);

    /// <summary>Whether the effects are applied at least so many times.</summary>
    public bool IsAbilityApplied(string abilityName, int applicationCount) =>
        GetAppliedEffects(abilityName) is { Count: > 0 } applicators
        && applicators.TrueForAll(applicator => applicator.applicationCount >= applicationCount);

    /// <summary>Begins a boost, or adds to a running one; false when it is refused.</summary>
    public bool ActivateAbility(string? abilityName, int duration, int applicationCount)
    {
        if (!initialized)
            return Refuse($"{nameof(AbilityManager)} is not initialized yet.");
        if (string.IsNullOrEmpty(abilityName))
            return Refuse("Unable to activate ability, ability name is null.");
        if (!abilityConfigsByName.TryGetValue(abilityName, out var record))
            return Refuse($"Unable to activate ability, ability config for {abilityName} not found.");
        var cooldown = GetCooldownRemaining(abilityName);
        if (cooldown >= 1)
            return Refuse($"Unable to activate ability, {abilityName} still has a cooldown of {cooldown}s.");
        if (GetAbility(abilityName, createIfEmpty: true) is not { } ability)
            return false;

        if (CanReset(abilityName))
            ability.startTime = Now;
        ability.endTime = GetNewEndTime(record, ability, duration, applicationCount);
        ability.effectsStackCount = record.stack == AbilityStackType.Effects ? ability.effectsStackCount + applicationCount : 1;
        if (!IsAbilityApplied(abilityName, ability.effectsStackCount))
            ApplyAbility(abilityName, ability.effectsStackCount);
        abilityActivatedEvent.Raise(abilityName);
        return true;
    }

    public void ApplyAbility(string? abilityName, int applicationCount)
    {
        if (string.IsNullOrEmpty(abilityName))
        {
            Refuse("Unable to apply ability, ability name is null.");
        }
        else if (IsAbilityApplied(abilityName, applicationCount))
        {
            Refuse($"Unable to apply ability, {abilityName} is already applied.");
        }
        else if (!abilityConfigsByName.TryGetValue(abilityName, out var record))
        {
            Refuse($"Unable to apply ability, ability config for {abilityName} not found.");
        }
        else
        {
            appliedAbilities[abilityName] = EffectManager.instance.ApplyEffects(
                record.effects, "Ability-" + abilityName, applicationCount, record.stack == AbilityStackType.Effects);
        }
    }

    public void RemoveAbility(string? abilityName)
    {
        if (string.IsNullOrEmpty(abilityName))
            Refuse("Unable to remove ability, ability name is null.");
        else if (appliedAbilities.Remove(abilityName, out var applicators))
            EffectManager.instance.RemoveEffects(applicators);
    }

    /// <summary>Ends a boost and forgets that it ever ran.</summary>
    public void DeactivateAbility(string abilityName)
    {
        GetAbilities()?.Remove(abilityName);
        RemoveAbility(abilityName);
    }

    public void RemoveAllAbilities()
    {
        foreach (var applicators in appliedAbilities.Values)
            EffectManager.instance.RemoveEffects(applicators);
        appliedAbilities.Clear();
    }

    protected override void OnUpdate()
    {
        if (!initialized || !GameManager.IsReady())
            return;
        m_intervalTimer += Clock.DeltaTime;
        if (m_intervalTimer < UPDATE_INTERVAL)
            return;
        m_intervalTimer = 0;
        foreach (var abilityName in appliedAbilities.Keys.Where(name => GetDurationRemaining(name) == 0).ToArray())
        {
            RemoveAbility(abilityName);
            abilityExpiredEvent.Raise(abilityName);
        }
    }

    private static int Now => TimeManager.instance.GetServerTime();

    private void AddConfig(AbilityConfig? record)
    {
        if (record?.name == null)
            return;
        if (!abilityConfigsByName.TryAdd(record.name, record))
            Log.Warning("Duplicate ability name " + record.name, this);
        if (string.IsNullOrEmpty(record.category))
            return;
        if (!abilityConfigsByCategory.TryGetValue(record.category, out var category))
            abilityConfigsByCategory[record.category] = category = [];
        category.Add(record);
    }

    private static int GetNewEndTime(AbilityConfig record, AbilityModel ability, int duration, int applicationCount)
    {
        if (record.permanent)
            return int.MaxValue;
        var end = record.stack == AbilityStackType.Duration
            ? Math.Max(Now, ability.endTime) + (long)duration * applicationCount
            : (long)Now + duration;
        return ToSeconds(Math.Min(end, (long)ability.startTime + record.GetCap()));
    }

    private static int ToSeconds(long seconds) => (int)Math.Min(int.MaxValue, Math.Max(0, seconds));

    private bool Refuse(string reason)
    {
        Log.Warning(reason, this);
        return false;
    }
}
