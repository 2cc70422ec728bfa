using System.Numerics;

namespace Moonforge.Prestige;

/// <summary>A soft line through some places, measured along its length.</summary>
internal sealed class MapRoad
{
    private const int STEPS_TO_A_PLACE = 12;

    private readonly List<Vector2> m_points = [];
    private readonly List<float> m_lengths = [0];

    public MapRoad(IReadOnlyList<Vector2> places)
    {
        for (var i = 0; i < places.Count - 1; i++)
        {
            for (var step = 0; step < STEPS_TO_A_PLACE; step++)
                m_points.Add(Curve(places, i, (float)step / STEPS_TO_A_PLACE));
        }
        m_points.Add(places[^1]);
        for (var i = 1; i < m_points.Count; i++)
            m_lengths.Add(m_lengths[^1] + Vector2.Distance(m_points[i - 1], m_points[i]));
    }

    /// <summary>The share of the way at which a place lies, counted from 0.</summary>
    public float FractionOf(int place) =>
        m_lengths[^1] > 0 ? m_lengths[Math.Clamp(place * STEPS_TO_A_PLACE, 0, m_lengths.Count - 1)] / m_lengths[^1] : 0;

    public Vector2 PointAt(float fraction)
    {
        var length = fraction * m_lengths[^1];
        var next = m_lengths.FindIndex(end => end >= length);
        if (next <= 0)
            return next == 0 ? m_points[0] : m_points[^1];
        return Vector2.Lerp(m_points[next - 1], m_points[next], (length - m_lengths[next - 1]) / (m_lengths[next] - m_lengths[next - 1]));
    }

    /// <summary>Between two places, bent by their neighbours.</summary>
    private static Vector2 Curve(IReadOnlyList<Vector2> places, int i, float t)
    {
        var (before, from) = (places[Math.Max(i - 1, 0)], places[i]);
        var (to, after) = (places[i + 1], places[Math.Min(i + 2, places.Count - 1)]);
        return from + t * ((to - before) / 2 + t * (before - 2.5f * from + 2 * to - after / 2 + t * (1.5f * (from - to) + (after - before) / 2)));
    }
}
