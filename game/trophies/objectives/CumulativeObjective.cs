namespace Moonforge.Trophies;

/// <summary>Several objectives count towards one sum.</summary>
public class CumulativeObjective : BaseObjective
{
    public IObjective[]? objectives;

    public double requiredAmount;

    public override double GetRequiredAmount() => requiredAmount;

    public override double GetCurrentAmount() => IsSet(objectives is { Length: > 0 }, nameof(objectives))
        ? objectives!.Sum(objective => objective?.GetCurrentAmount() ?? 0)
        : 0;
}
