/*
 * Evaluates a list of conditions, which may themselves be complex, as one. Forcing starts only
 * when Check gives the opposite of what is wanted, and Force then picks the list helper that suits
 * the operator.
 */
namespace Moonforge.Rules;

/// <summary>Several conditions joined by "and" or "or".</summary>
public class ComplexPrerequisite : BasePrerequisite, IValidatable
{
    private const string AND = "and";
    private const string OR = "or";

    public string? operatorType;

    public List<IPrerequisite>? prereqs;

    public override bool Check()
    {
        if (!IsSet(operatorType, nameof(operatorType)) || !IsSet(prereqs is { Count: > 0 }, nameof(prereqs)))
            return false;
        switch (operatorType)
        {
            case AND:
                return PrerequisiteHelper.CheckPrerequisites(prereqs);
            case OR:
                // A null entry counts as not met here, while "and" passes over it: a list of nulls
                // alone holds under "and" but fails under "or".
                return prereqs!.Exists(prereq => prereq?.Check() == true);
            default:
                Log.Warning($"Cannot check prerequisite; unsupported operator type \"{operatorType}\"");
                return false;
        }
    }

    /// <summary>
    /// An "and" needs every child met, while one met child is enough for an "or".
    /// </summary>
    public bool TryValidate() => prereqs is { Count: > 0 } && !Check()
        && Force(PrerequisiteHelper.TryValidateAllPrerequisites, PrerequisiteHelper.TryValidateOnePrerequisite);

    /// <summary>
    /// The reverse of validating: one failed child breaks an "and", but an "or" fails only when all
    /// do.
    /// </summary>
    public bool TryInvalidate() => prereqs is { Count: > 0 } && Check()
        && Force(PrerequisiteHelper.TryInvalidateOnePrerequisite, PrerequisiteHelper.TryInvalidateAllPrerequisites);

    private bool Force(Func<IReadOnlyList<IPrerequisite?>?, bool> forAnd, Func<IReadOnlyList<IPrerequisite?>?, bool> forOr)
    {
        switch (operatorType)
        {
            case AND:
                return forAnd(prereqs);
            case OR:
                return forOr(prereqs);
            default:
                Log.Warning($"Unsupported operator type \"{operatorType}\"");
                return false;
        }
    }
}
