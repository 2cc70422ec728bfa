namespace Moonforge.Rules;

/// <summary>Changes several traits, and is shown as one.</summary>
public abstract class BaseComboTraitEffect : BaseTraitEffect
{
    /// <summary>The key under which the effect is shown and combined.</summary>
    public string? comboTrait;

    public List<string>? comboTraitNames;

    protected override List<string> GetTraitNames()
    {
        if (comboTraitNames is { Count: > 0 })
            return [.. comboTraitNames.Where(traitName => !string.IsNullOrEmpty(traitName)).SelectMany(ExpandTraitName)];
        Log.Warning("Failed to set traitNames for trait efect; traitNames is not set");
        return [];
    }
}
