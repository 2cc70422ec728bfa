using Moonforge.Core;
using Moonforge.Rules;
using Moonforge.Session;

namespace Moonforge.Purchases;

/// <summary>Compares what the player has spent lately, in cents, with a number.</summary>
public class RealMoneySpentInTimePeriodPrerequisite : BasePrerequisite, IValidatable
{
    /// <summary>In seconds, up to now.</summary>
    public int period = int.MaxValue;

    public int value = ValidatableUtil.UNDEFINED_INT;

    public AmountCalculationType evaluationType = AmountCalculationType.Average;

    public string? comparisonType = ComparisonType.GE;

    public override bool Check() => IsSet(period, nameof(period))
        && IsSet(evaluationType != AmountCalculationType.None, nameof(evaluationType))
        && ComparisonUtil.Compare(GetAmount(), value, comparisonType);

    public bool TryValidate() => !Check() && SetAmount(ValidatableUtil.GetValidValue(value, comparisonType));

    public bool TryInvalidate() => Check() && SetAmount(ValidatableUtil.GetInvalidValue(value, comparisonType));

    private int GetAmount()
    {
        if (UserManager.instance.GetRealMoneyCachesWithinTimePeriod(period) is not { Count: > 0 } purchases)
            return 0;
        var sum = purchases.Sum(purchase => purchase.realMoneyCost);
        switch (evaluationType)
        {
            case AmountCalculationType.Accumulative:
                return sum;
            case AmountCalculationType.Average:
                return sum / purchases.Count;
            default:
                Log.Warning($"Unhandled evaluation type {evaluationType}");
                return 0;
        }
    }

    /// <summary>One purchase takes the place of all that are remembered.</summary>
    private static bool SetAmount(int cents)
    {
        if (cents == ValidatableUtil.UNDEFINED_INT)
            return false;
        UserManager.instance.ResetRealMoneyCacheData();
        return UserManager.instance.TryAddRealMoneyCache(cents, null, null, null);
    }
}
