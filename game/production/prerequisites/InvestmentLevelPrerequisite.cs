using Moonforge.Core;
using Moonforge.Rules;

namespace Moonforge.Production;

/// <summary>Compares the player's level of a building with a number.</summary>
public class InvestmentLevelPrerequisite : BasePrerequisite, IValidatable
{
    [NameOf<InvestmentConfig>]
    public string? name;

    public int level = ValidatableUtil.UNDEFINED_INT;

    public string? comparisonType = ComparisonType.GE;

    public override bool Check() => IsSet(name, nameof(name)) && IsSet(level, nameof(level))
        && ComparisonUtil.Compare(InvestmentManager.instance.GetInvestmentLevel(name), level, comparisonType);

    public override Dictionary<string, string> GetLocalizationReplacements() => new()
    {
        ["investment"] = InvestmentManager.instance.GetLocalizedName(name),
        ["level"] = level.ToString("#,###,###"),
    };

    public bool TryValidate() => !Check() && SetLevel(ValidatableUtil.GetValidValue(level, comparisonType));

    public bool TryInvalidate() => Check() && SetLevel(ValidatableUtil.GetInvalidValue(level, comparisonType));

    private bool SetLevel(int newLevel)
    {
        if (string.IsNullOrEmpty(name) || level == ValidatableUtil.UNDEFINED_INT || newLevel == ValidatableUtil.UNDEFINED_INT)
            return false;
        InvestmentManager.instance.SetInvestmentLevel(name, newLevel);
        return true;
    }
}
