using Moonforge.Core;
using Moonforge.Engine.Values;
using Moonforge.Session;

namespace Moonforge.Rules;

/// <summary>How long boosts run, how much longer they may, and when they can begin again. All times are seconds.</summary>
public sealed partial class AbilityManager
{
    private static int now => TimeManager.instance.GetServerTime();

    public Dictionary<string, AbilityModel>? GetAbilities() => UserManager.instance.GetUser()?.abilities;

    public AbilityModel? GetAbility(string abilityName, bool createIfEmpty = false)
    {
        if (GetAbilities() is not { } abilities)
            return null;
        var ability = abilities.GetValueOrDefault(abilityName);
        if (ability == null && createIfEmpty)
            abilities[abilityName] = ability = new AbilityModel();
        ability?.CorrectTimes();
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

    public int GetDurationRemaining(string abilityName) => Math.Max(0, GetEndTime(abilityName) - now);

    /// <summary>Seconds until an ended boost can begin again.</summary>
    public int GetCooldownRemaining(string abilityName) => GetDurationRemaining(abilityName) > 0
        ? 0
        : ToSeconds((long)GetEndTime(abilityName) + GetCooldown(abilityName) - now);

    /// <summary>Whether the next activation begins a new window, over which the cap counts.</summary>
    public bool CanReset(string abilityName) =>
        now >= (long)GetStartTime(abilityName) + GetMaxDuration(abilityName) - GetAbilityResetWindow(abilityName);

    /// <summary>Seconds of the cap that are used up, for an activation now.</summary>
    public int GetDurationUsed(string abilityName)
    {
        var begin = CanReset(abilityName) ? now : GetStartTime(abilityName);
        var runsOn = GetAbilityStackType(abilityName) == AbilityStackType.Duration;
        return (runsOn ? Math.Max(now, GetEndTime(abilityName)) : now) - begin;
    }

    /// <summary>How many more activations of a reward fit under the cap.</summary>
    public int GetRemainingActivations(AbilityReward abilityReward) => abilityReward is { abilityName: { } name, duration: >= 1 }
        ? Math.Max(0, GetMaxDuration(name) - GetDurationUsed(name)) / abilityReward.duration
        : 0;

    /// <summary>The boosts that ended strictly between two moments, with their ends.</summary>
    public Dictionary<string, int>? GetAbilitiesThatExpiredBetweenTimestamps(int startTimestamp, int endTimestamp)
    {
        var expired = (GetAbilities() ?? [])
            .Where(entry => entry.Value.endTime > startTimestamp && entry.Value.endTime < endTimestamp)
            .ToDictionary(entry => entry.Key, entry => entry.Value.endTime);
        return expired.Count == 0 ? null : expired;
    }

    private static int GetNewEndTime(AbilityConfig record, AbilityModel ability, int duration, int applicationCount)
    {
        if (record.permanent)
            return int.MaxValue;
        var end = record.stack == AbilityStackType.Duration
            ? Math.Max(now, ability.endTime) + (long)duration * applicationCount
            : (long)now + duration;
        return ToSeconds(Math.Min(end, (long)ability.startTime + record.GetCap()));
    }

    private static int ToSeconds(long seconds) => (int)seconds.Clamp(0, int.MaxValue);
}
