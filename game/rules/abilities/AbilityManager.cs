using Moonforge.Core;

namespace Moonforge.Rules;

/// <summary>Runs the timed boosts: begins and ends them, and applies what they do to the traits meanwhile.</summary>
public sealed partial class AbilityManager : ResettableManager<AbilityManager>
{
    private const float UPDATE_INTERVAL = 1;

    private float m_intervalTimer;

    public static event Action<string>? abilityActivatedEvent;

    public static event Action<string>? abilityExpiredEvent;

    public AbilitiesConfig? config { get; private set; }

    public Dictionary<string, AbilityConfig> abilityConfigsByName { get; } = [];

    public Dictionary<string, List<AbilityConfig>> abilityConfigsByCategory { get; } = [];

    /// <summary>What is applied now, by the boost's name.</summary>
    public Dictionary<string, List<IEffectApplicator>> appliedAbilities { get; } = [];

    public override IEnumerator<Wait> PreInitialize()
    {
        Configure(ConfigManager.instance.GetConfigForCurrentGameMode(template => template.GetAbilitiesConfig(), config, this));
        if (IsConfigMissing(config, "abilities"))
            yield break;
        yield return Wait.NextFrame;
    }

    public override IEnumerator<Wait> Initialize()
    {
        if (IsAlreadyInitialized(initialized))
            yield break;
        foreach (var (name, ability) in GetAbilities() ?? [])
        {
            if (GetDurationRemaining(name) >= 1 && GetAbilityConfig(name) is { } record)
                ApplyAbility(name, record.stack == AbilityStackType.Effects ? ability.effectsStackCount : 1);
        }
        initialized = true;
        yield return Wait.NextFrame;
    }

    protected override void OnReset() => RemoveAllAbilities();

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
            ability.startTime = now;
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
            Log.Warning("Unable to apply ability, ability name is null.", this);
        }
        else if (IsAbilityApplied(abilityName, applicationCount))
        {
            Log.Warning($"Unable to apply ability, {abilityName} is already applied.", this);
        }
        else if (!abilityConfigsByName.TryGetValue(abilityName, out var record))
        {
            Log.Warning($"Unable to apply ability, ability config for {abilityName} not found.", this);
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
            Log.Warning("Unable to remove ability, ability name is null.", this);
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

    internal void Configure(AbilitiesConfig? abilitiesConfig)
    {
        config = abilitiesConfig;
        abilityConfigsByName.Clear();
        abilityConfigsByCategory.Clear();
        foreach (var ability in config?.abilities ?? [])
            AddConfig(ability);
    }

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

    private bool Refuse(string reason)
    {
        Log.Warning(reason, this);
        return false;
    }
}
