using Moonforge.Core;

namespace Moonforge.Rules;

/// <summary>Compares a value of a statistic with a number, which is 0 unless given.</summary>
public class StatisticPrerequisite : BasePrerequisite, IValidatable
{
    public GameMode gameMode;

    /// <summary>See <see cref="StatisticType"/>.</summary>
    public string? type = StatisticType.CAREER;

    public string? name;

    public string? context;

    public double value;

    public string? comparisonType = ComparisonType.GE;

    // The value is a fraction, and yet the lowest whole number is what stands for "not set".
    public override bool Check() => IsSet(name, nameof(name)) && IsSet(type, nameof(type))
        && IsSet(value != ValidatableUtil.UNDEFINED_INT, nameof(value))
        && ComparisonUtil.Compare(
            StatisticManager.instance.GetStatisticValue(type, name!, context, gameMode), value, comparisonType);

    public bool TryValidate() => !Check() && SetValue(ValidatableUtil.GetValidValue(value, comparisonType));

    public bool TryInvalidate() => Check() && SetValue(ValidatableUtil.GetInvalidValue(value, comparisonType));

    private bool SetValue(double newValue)
    {
        if (string.IsNullOrEmpty(name) || newValue == ValidatableUtil.UNDEFINED_DOUBLE)
            return false;
        StatisticManager.instance.SetStatisticValue(type, name, context, newValue, gameMode);
        return true;
    }
}
