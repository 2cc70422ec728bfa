using System.Numerics;

namespace Moonforge.Engine.Values;

/// <summary>Helpers for numbers of any kind.</summary>
public static class NumberExtensions
{
    /// <summary>The nearest number between two ends. Ends in the wrong order give the first one; elsewhere they would be a failure.</summary>
    public static T Clamp<T>(this T value, T low, T high)
        where T : INumber<T> =>
        T.Max(low, T.Min(value, high));
}
