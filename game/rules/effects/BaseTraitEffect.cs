using Moonforge.Production;

namespace Moonforge.Rules;

/// <summary>An effect that changes traits by a modifier. It remembers the id under which it was applied last.</summary>
public abstract class BaseTraitEffect : BaseEffect
{
    public string? traitModifierId;

    /// <summary>The trait names are prefixes, to which each enabled investment's name is added.</summary>
    public bool applyToAllActiveInvestments;

    /// <summary>What the trait reads with the effect applied.</summary>
    public virtual string? GetFormattedTraitValueAfterApplyingEffect(int applicationCount) => GetFormattedValue(applicationCount);

    public override IEffectApplicator? GetApplicator(string id, int applicationCount)
    {
        traitModifierId = id;
        var modifier = new TraitModifier(id, Convert.ToDouble(GetValue(applicationCount)));
        return BuildEffectApplicator(id, GetTraitNames(), modifier, applicationCount);
    }

    protected abstract IEffectApplicator BuildEffectApplicator(
        string id, List<string> traitNames, TraitModifier traitModifier, int applicationCount);

    protected abstract List<string> GetTraitNames();

    /// <summary>The traits behind a name, as they are now: investments that come later aren't covered.</summary>
    protected IEnumerable<string> ExpandTraitName(string? traitName)
    {
        if (!applyToAllActiveInvestments)
            return [traitName!];
        return (InvestmentManager.instance.enabledInvestmentConfigs ?? [])
            .Where(investment => investment != null)
            .Select(investment => $"{traitName}_{investment.name}");
    }
}
