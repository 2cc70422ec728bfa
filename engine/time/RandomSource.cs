namespace Moonforge.Engine.Time;

/// <summary>The one source of chance, so that a test can decide what falls.</summary>
public static class RandomSource
{
    /// <summary>Gives a number from 0 up to, but not including, 1.</summary>
    public static Func<double> Next { get; set; } = Random.Shared.NextDouble;

    /// <summary>A whole number from <paramref name="min"/> up to, but not including, <paramref name="max"/>.</summary>
    public static int Range(int min, int max) => max <= min ? min : min + (int)(Next() * ((long)max - min));

    public static float Range(float min, float max) => min + (float)Next() * (max - min);
}
