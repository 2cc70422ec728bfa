using Moonforge.Core;

namespace Moonforge.Rules;

/// <summary>
/// The values that stand for "not set", and values with which a comparison holds or fails; forcing a condition stores them.
/// </summary>
public static class ValidatableUtil
{
    public const int UNDEFINED_INT = int.MinValue;
    public const double UNDEFINED_DOUBLE = double.MinValue;

    public static int GetValidValue(int value, string? comparisonType) =>
        GetStep(comparisonType, valid: true) is { } step ? value + step : UNDEFINED_INT;

    public static double GetValidValue(double value, string? comparisonType) =>
        GetStep(comparisonType, valid: true) is { } step ? value + step : UNDEFINED_DOUBLE;

    public static int GetInvalidValue(int value, string? comparisonType) =>
        GetStep(comparisonType, valid: false) is { } step ? value + step : UNDEFINED_INT;

    public static double GetInvalidValue(double value, string? comparisonType) =>
        GetStep(comparisonType, valid: false) is { } step ? value + step : UNDEFINED_DOUBLE;

    /// <summary>How far from the configured value the wanted one lies.</summary>
    private static int? GetStep(string? comparisonType, bool valid)
    {
        switch (comparisonType)
        {
            case ComparisonType.EQ:
            case ComparisonType.GE:
                return valid ? 0 : -1;
            case ComparisonType.LE:
                return valid ? 0 : 1;
            case ComparisonType.GT:
                return valid ? 1 : 0;
            case ComparisonType.LT:
            case ComparisonType.NE:
                return valid ? -1 : 0;
        }
        var wanted = valid ? "valid" : "invalid";
        Log.Warning(string.IsNullOrEmpty(comparisonType)
            ? $"Cannot get {wanted} value; comparison type is null or empty."
            : $"Cannot get {wanted} value; unsupported comparison type {comparisonType}");
        return null;
    }
}
