using System.Numerics;

namespace Moonforge.Production;

/// <summary>Straight lines from point to point. The first and the last go on for ever.</summary>
public class LinearInterpolation : BaseInterpolation
{
    /// <summary>From left to right.</summary>
    public List<Vector2>? points;

    private List<LinearInterpolationSegment>? m_segments;

    public override float Interpolate(float x) => GetSegment(x)?.Interpolate(x) ?? base.Interpolate(x);

    /// <summary>The same, but behind the last point the value stays as it is there.</summary>
    public float InterpolateAndClampMaxX(float x) => Interpolate(points is { Count: > 0 } ? Math.Min(x, points[^1].X) : x);

    public List<LinearInterpolationSegment> GetSegments()
    {
        if (m_segments != null)
            return m_segments;
        m_segments = [];
        if (points is not { Count: >= 2 })
            Log.Warning("Cannot get segments; points must contain at least 2 values.");
        for (var i = 1; i < points?.Count; i++)
        {
            if (points[i - 1].X > points[i].X)
            {
                Log.Warning("Invalid points defined; consecutive x values of points must increase or be equal.");
                break;
            }
            m_segments.Add(new LinearInterpolationSegment(points[i - 1], points[i]));
        }
        return m_segments;
    }

    public LinearInterpolationSegment? GetSegment(float x)
    {
        var segments = GetSegments();
        if (segments.Count > 0)
        {
            if (x <= segments[0].start.X)
                return segments[0];
            if (x >= segments[^1].end.X)
                return segments[^1];
            if (segments.Find(segment => segment.Contains(x)) is { } found)
                return found;
        }
        Log.Warning(FormattableString.Invariant($"Cannot get segment; segment not found for {x}"));
        return null;
    }
}
