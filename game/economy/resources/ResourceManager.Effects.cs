using Moonforge.Rules;

namespace Moonforge.Economy;

/// <summary>What owning a resource does to the traits, while its conditions are met.</summary>
public sealed partial class ResourceManager
{
    public Dictionary<string, List<IEffectApplicator>> effectApplicatorsByResourceName { get; } = [];

    /// <summary>Applies a resource's effects in the place of those that were applied before.</summary>
    public void ApplyResourceEffects(ResourceConfig? record)
    {
        if (record is not { name: not null, effects: not null })
            return;
        RemoveResourceEffects(record.name);
        if (record.IsActive())
        {
            effectApplicatorsByResourceName[record.name] = EffectManager.instance.ApplyEffects(
                record.effects, "Resource-" + record.name, applicationCount: 1, overwriteExistingEffect: false);
        }
    }

    public void ApplyAllResourceEffects()
    {
        foreach (var record in resourceConfigs)
            ApplyResourceEffects(record);
    }

    public void RemoveResourceEffects(string? resourceName)
    {
        if (!string.IsNullOrEmpty(resourceName) && effectApplicatorsByResourceName.Remove(resourceName, out var applicators))
            EffectManager.instance.RemoveEffects(applicators);
    }

    public void RemoveAllResourceEffects()
    {
        foreach (var applicators in effectApplicatorsByResourceName.Values)
            EffectManager.instance.RemoveEffects(applicators);
        effectApplicatorsByResourceName.Clear();
    }

    public void RefreshResourceEffects(string resourceName) => ApplyResourceEffects(GetResourceConfig(resourceName));
}
