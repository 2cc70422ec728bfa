using Moonforge.Core;
using Moonforge.Session;

namespace Moonforge.Rules;

/// <summary>Compares a counter of this run of the game with a number.</summary>
public class SessionCounterPrerequisite : BasePrerequisite, IValidatable
{
    public string? key;

    public int value = ValidatableUtil.UNDEFINED_INT;

    public string? comparisonType = ComparisonType.GE;

    public override bool Check() => IsSet(key, nameof(key)) && IsSet(value, nameof(value))
        && ComparisonUtil.Compare(SessionManager.instance.GetSessionCounter(key), value, comparisonType);

    public bool TryValidate() => !Check() && SetCounter(ValidatableUtil.GetValidValue(value, comparisonType));

    public bool TryInvalidate() => Check() && SetCounter(ValidatableUtil.GetInvalidValue(value, comparisonType));

    private bool SetCounter(int counter)
    {
        if (string.IsNullOrEmpty(key) || value == ValidatableUtil.UNDEFINED_INT || counter == ValidatableUtil.UNDEFINED_INT)
            return false;
        SessionManager.instance.SetSessionCounter(key, counter);
        return true;
    }
}
