using Moonforge.Core;
using Moonforge.Rules;

namespace Moonforge.Workers;

/// <summary>Asks whether some worker has so many cards more than the next level costs.</summary>
public class WorkerCardSurplusPrerequisite : BasePrerequisite, IValidatable
{
    public int minimumSurplus;

    public override bool Check() =>
        IsSet(minimumSurplus >= 1, nameof(minimumSurplus)) && WorkerManager.instance.HasWorkerWithCardSurplus(minimumSurplus);

    public bool TryValidate() => !Check() && TrySetSurplus(ValidatableUtil.GetValidValue(minimumSurplus, ComparisonType.GE));

    public bool TryInvalidate() => Check() && TrySetSurplus(ValidatableUtil.GetInvalidValue(minimumSurplus, ComparisonType.GE));

    private static bool TrySetSurplus(int surplus)
    {
        if (surplus <= 0)
            return false;
        WorkerManager.instance.SetWorkerCardSurplus(surplus);
        return true;
    }
}
