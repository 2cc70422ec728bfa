using Moonforge.Core;
using Moonforge.Rules;

namespace Moonforge.Trophies;

/// <summary>Compares how many tiers of a trophy were paid.</summary>
public class TrophyClaimedPrerequisite : BasePrerequisite, IValidatable
{
    [NameOf<BaseTrophyConfig>]
    public string? name;

    public string? type = TrophyType.TROPHY;

    public int tier = ValidatableUtil.UNDEFINED_INT;

    public string? comparisonType = ComparisonType.GE;

    public override bool Check() => IsSet(name, nameof(name)) && IsSet(tier, nameof(tier))
        && ComparisonUtil.Compare(TrophyManager.instance.GetClaimedTier(name!, type), tier, comparisonType);

    public bool TryValidate() => !Check() && SetClaimedTier(ValidatableUtil.GetValidValue(tier, comparisonType));

    public bool TryInvalidate() => Check() && SetClaimedTier(ValidatableUtil.GetInvalidValue(tier, comparisonType));

    private bool SetClaimedTier(int claimedTier)
    {
        if (string.IsNullOrEmpty(name) || tier == ValidatableUtil.UNDEFINED_INT || claimedTier == ValidatableUtil.UNDEFINED_INT)
            return false;
        TrophyManager.instance.SetClaimedTier(name, type, claimedTier);
        return true;
    }
}
