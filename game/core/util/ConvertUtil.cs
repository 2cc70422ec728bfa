/*
 * Clamps doubles to the range of int or float, with a warning unless the caller suppresses it.
 */
namespace Halvix;

/// <summary>Narrows numbers without ever failing: what doesn't fit becomes the nearest that does.</summary>
public static class ConvertUtil
{
    /// <summary>The nearest whole number, halves to even.</summary>
    public static int ToInt32(double value, bool suppressDebugLog = false)
    {
        var rounded = Math.Round(value);
        // Tested after rounding: 2147483647.4 still fits, while 2147483647.5 rounds up to
        // 2147483648 and is clamped. NaN fails both bounds and ends as int.MinValue.
        if (rounded is >= int.MinValue and <= int.MaxValue)
            return (int)rounded;
        var result = value > 0 ? int.MaxValue : int.MinValue;
        if (!suppressDebugLog)
            Log.Warning(FormattableString.Invariant($"Double value ({value}) exceeds Int32 range; returning ({result}) instead."));
        return result;
    }

    public static float ToSingle(double value, bool suppressDebugLog = false)
    {
        // The negated test lets NaN through as NaN; infinities go on to be clamped.
        if (!(Math.Abs(value) > float.MaxValue))
            return (float)value;
        var result = value > 0 ? float.MaxValue : float.MinValue;
        if (!suppressDebugLog)
            Log.Warning(FormattableString.Invariant($"Double value ({value}) exceeds float range; returning ({result}) instead."));
        return result;
    }
}
