using Moonforge.Core;

namespace Moonforge.Rules;

/// <summary>Applies effects for their owners and knows which are applied.</summary>
public sealed class EffectManager : BaseManager<EffectManager>
{
    private readonly Dictionary<string, IEffectApplicator> effectApplicatorsById = [];
    private readonly Dictionary<Type, List<IEffectApplicator>> effectApplicatorsByEffectType = [];

    /// <summary>In the order of application.</summary>
    public List<IEffectApplicator> effectApplicators { get; } = [];

    public IEffectApplicator? ApplyEffect(IEffect? effect, string id, int applicationCount, bool overwriteExistingEffect)
    {
        var applicator = effect?.GetApplicator(id, applicationCount);
        if (effect == null || applicator == null)
            return null;
        if (overwriteExistingEffect && GetEffectApplicatorById(id) is { } existing)
            RemoveEffect(existing);
        applicator.Apply();
        effectApplicators.Add(applicator);
        if (!string.IsNullOrEmpty(id) && !effectApplicatorsById.TryAdd(id, applicator))
            Log.Warning($"An effect with id \"{id}\" has already been applied.", this);
        if (!effectApplicatorsByEffectType.TryGetValue(effect.GetType(), out var ofType))
            effectApplicatorsByEffectType[effect.GetType()] = ofType = [];
        ofType.Add(applicator);
        if (effect is IAdditiveEffect additiveEffect)
            RefreshAdditiveEffect(additiveEffect);
        return applicator;
    }

    /// <summary>
    /// Applies the effects of an owner, all of one class under one id. Overwriting takes away what was applied under
    /// these ids before; the effects of the list don't overwrite each other.
    /// </summary>
    public List<IEffectApplicator> ApplyEffects(
        List<IEffect>? effects, string source, int applicationCount, bool overwriteExistingEffect)
    {
        var owned = (effects ?? []).FindAll(effect => effect != null);
        if (overwriteExistingEffect)
        {
            var ids = owned.Select(GetId).ToHashSet();
            RemoveEffects(effectApplicators.FindAll(applicator => ids.Contains(applicator.id)));
        }
        return [.. owned
            .Select(effect => ApplyEffect(effect, GetId(effect), applicationCount, overwriteExistingEffect: false))
            .OfType<IEffectApplicator>()];

        string GetId(IEffect effect) => $"{source}-{effect.GetType().Name}";
    }

    public void RemoveEffect(IEffectApplicator? effectApplicator)
    {
        if (effectApplicator == null)
            return;
        effectApplicatorsById.Remove(effectApplicator.id);
        effectApplicator.Remove();
        effectApplicators.Remove(effectApplicator);
        if (effectApplicator.effect is { } effect)
        {
            GetEffectApplicatorsByType(effect.GetType())?.Remove(effectApplicator);
            if (effect is IAdditiveEffect additiveEffect)
                RefreshAdditiveEffect(additiveEffect);
        }
    }

    public void RemoveEffects(List<IEffectApplicator>? applicators)
    {
        foreach (var applicator in applicators?.ToArray() ?? [])
            RemoveEffect(applicator);
    }

    /// <summary>Applies an effect anew, so that it finds the traits of today.</summary>
    public void RefreshEffect(IEffectApplicator? effectApplicator)
    {
        if (effectApplicator == null)
            return;
        RemoveEffect(effectApplicator);
        ApplyEffect(effectApplicator.effect, effectApplicator.id, effectApplicator.applicationCount, overwriteExistingEffect: false);
    }

    public void RefreshAdditiveEffect(IAdditiveEffect? additiveEffect)
    {
        if (additiveEffect?.GetTargetTypes() is not { Count: > 0 } targetTypes)
            return;
        foreach (var applicator in effectApplicators.FindAll(
            applicator => applicator.effect != null && targetTypes.Contains(applicator.GetType())))
        {
            RefreshEffect(applicator);
        }
    }

    public IEffectApplicator? GetEffectApplicatorById(string id) =>
        string.IsNullOrEmpty(id) ? null : effectApplicatorsById.GetValueOrDefault(id);

    /// <summary>The applicators of exactly this class of effects.</summary>
    public List<IEffectApplicator>? GetEffectApplicatorsByType(Type effectType) =>
        effectApplicatorsByEffectType.GetValueOrDefault(effectType);

    public bool HasAppliedEffect(Type effectType) => GetEffectApplicatorsByType(effectType) is { Count: > 0 };

    public void Clear()
    {
        effectApplicators.ForEach(applicator => applicator.Remove());
        effectApplicators.Clear();
        effectApplicatorsById.Clear();
        effectApplicatorsByEffectType.Clear();
    }
}
