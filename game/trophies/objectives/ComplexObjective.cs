namespace Moonforge.Trophies;

/// <summary>All of several objectives ("and"), or one of them ("or").</summary>
public class ComplexObjective : BaseObjective
{
    public string? operatorType;

    public List<IObjective>? objectives;

    public override double GetRequiredAmount() => Evaluate(all: objectives => objectives.Count, any: _ => 1);

    public override double GetCurrentAmount() => Evaluate(
        all: objectives => objectives.Count(IsReached), any: objectives => objectives.Exists(IsReached) ? 1 : 0);

    private static bool IsReached(IObjective? objective) => objective?.Check() == true;

    private double Evaluate(Func<List<IObjective>, double> all, Func<List<IObjective>, double> any)
    {
        if (!IsSet(!string.IsNullOrEmpty(operatorType), nameof(operatorType)) || !IsSet(objectives != null, nameof(objectives)))
            return 0;
        switch (operatorType)
        {
            case "and": return all(objectives!);
            case "or": return any(objectives!);
            default:
                Log.Warning($"Cannot evaluate objective; unsupported operator type \"{operatorType}\"");
                return 0;
        }
    }
}
