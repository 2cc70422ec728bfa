namespace Halvix;

/// <summary>Arithmetic on fractional numbers; the tolerance is the smallest positive one, so tests are exact.</summary>
public static class NumberPrecisionUtil
{
    /// <summary>Decimals hold a little more.</summary>
    private const double LARGEST_DECIMAL = 1e28;

    public static double Floor(double value) => Math.Floor(value);

    public static float Floor(float value) => MathF.Floor(value);

    public static double Abs(double value) => Math.Abs(value);

    public static float Abs(float value) => Math.Abs(value);

    public static bool IsNonZero(double value) => Math.Abs(value) > double.Epsilon;

    public static bool IsNonZero(float value) => Math.Abs(value) > float.Epsilon;

    public static bool EqualsTo(double value1, double value2) => !(Math.Abs(value1 - value2) > double.Epsilon);

    public static bool EqualsTo(float value1, float value2) => !(Math.Abs(value1 - value2) > float.Epsilon);

    /// <summary>
    /// Multiplies by a number as it is written. A float of 1.3 is a little less than that, so 10 times it would round
    /// down to 12. Amounts that no decimal holds are multiplied as they are.
    /// </summary>
    public static double Multiply(double amount, float scale) =>
        Math.Abs(scale) < LARGEST_DECIMAL ? Multiply(amount, (double)(decimal)scale) : amount * scale;

    public static double Multiply(double amount, double scale) =>
        Math.Max(1, Math.Abs(amount)) * Math.Max(1, Math.Abs(scale)) < LARGEST_DECIMAL
            ? (double)((decimal)amount * (decimal)scale)
            : amount * scale;

    /// <summary>The remainder of the absolute values.</summary>
    public static double Mod(double dividend, double divisor)
    {
        if (!IsNonZero(divisor))
        {
            Log.Error("Failed to get remainder;divisor cannot be equal than 0");
            return double.MinValue;
        }
        var (a, b) = (Math.Abs(dividend), Math.Abs(divisor));
        if (EqualsTo(a, b))
            return 0;
        return a < b ? a : a - b * Math.Floor(a / b);
    }

    /// <summary>The remainder with the signs kept.</summary>
    public static float Mod(float dividend, float divisor)
    {
        if (!(Math.Abs(divisor) > 0))
        {
            Log.Error("Failed to get remainder;divisor cannot be less or equal than 0");
            return float.MinValue;
        }
        if (dividend < divisor)
            return dividend;
        return EqualsTo(dividend, divisor) ? 0 : dividend - MathF.Floor(dividend / divisor) * divisor;
    }
}
