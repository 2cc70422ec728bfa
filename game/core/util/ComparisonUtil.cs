/*
 * Evaluates conditions whose operator is given as text. The overload for doubles holds the full
 * set of operators; rarities are cast to int and sent through it, while genders know equality
 * alone. An unknown operator or a None operand gives false with a warning, so false does not prove
 * that the opposite comparison holds.
 */
using Moonforge.Workers;

namespace Moonforge.Core;

/// <summary>Compares two values by a word from a configuration file: "gt" asks whether the first is greater.</summary>
public static class ComparisonUtil
{
    public static bool Compare(double value1, double value2, string? comparisonType)
    {
        switch (comparisonType)
        {
            case ComparisonType.EQ:
                // Exact, without tolerance: 0.1 + 0.2 does not equal 0.3 here.
                return value1 == value2;
            case ComparisonType.GE:
                return value1 >= value2;
            case ComparisonType.GT:
                return value1 > value2;
            case ComparisonType.LE:
                return value1 <= value2;
            case ComparisonType.LT:
                return value1 < value2;
            case ComparisonType.NE:
                return value1 != value2;
            default:
                return Refuse(comparisonType);
        }
    }

    public static bool Compare(WorkerGender value1, WorkerGender value2, string? comparisonType)
    {
        if (IsAnyNone(value1 == WorkerGender.None, value2 == WorkerGender.None))
            return false;
        return comparisonType is ComparisonType.EQ or ComparisonType.NE
            ? value1 == value2 == (comparisonType == ComparisonType.EQ)
            : Refuse(comparisonType);
    }

    /// <summary>
    /// Rarities rank by their enum numbers, so renumbering the members changes what "gt" or "le"
    /// answers.
    /// </summary>
    public static bool Compare(WorkerRarity value1, WorkerRarity value2, string? comparisonType) =>
        !IsAnyNone(value1 == WorkerRarity.None, value2 == WorkerRarity.None)
        && Compare((int)value1, (int)value2, comparisonType);

    private static bool IsAnyNone(bool first, bool second)
    {
        if (first || second)
            Log.Warning(first ? "Value 1 is None." : "Value 2 is None.");
        return first || second;
    }

    private static bool Refuse(string? comparisonType)
    {
        Log.Warning(string.IsNullOrEmpty(comparisonType)
            ? "Comparison type is null or empty."
            : $"Unsupported comparison type {comparisonType}");
        return false;
    }
}
