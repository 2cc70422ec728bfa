using System.Numerics;

namespace Moonforge.Production;

/// <summary>The straight line between two points, and beyond them.</summary>
public class LinearInterpolationSegment(Vector2 start, Vector2 end)
{
    public Vector2 start { get; } = start;

    public Vector2 end { get; } = end;

    public bool Contains(float x) => start.X <= x && x <= end.X;

    /// <summary>Where the line stands upright, its end counts.</summary>
    public float Interpolate(float x) =>
        start.X == end.X ? end.Y : start.Y + (end.Y - start.Y) * ((x - start.X) / (end.X - start.X));
}
