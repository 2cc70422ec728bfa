namespace Moonforge.Rules;

/// <summary>Changes one trait, or the same trait of all investments.</summary>
public abstract class BaseSingleTraitEffect : BaseTraitEffect
{
    public string? trait;

    protected override List<string> GetTraitNames() => [.. ExpandTraitName(trait)];
}
