using System.Numerics;

namespace Moonforge.Engine.Animation;

/// <summary>How one property goes through a state.</summary>
/// <param name="keys">At least one, in order of time.</param>
/// <param name="steps">Stays on each key until the next one, without anything between.</param>
/// <param name="period">Begins again after so many seconds, whatever the state does; 0 for once.</param>
internal sealed class Curve(Keyframe[] keys, bool steps, float period)
{
    public bool Moves => keys.Length > 1;

    /// <summary>When the state can be over, as far as this curve minds.</summary>
    public float End => period > 0 ? 0 : keys[^1].Time;

    public Keyframe At(float time)
    {
        if (period > 0)
            time %= period;
        var next = 0;
        while (next < keys.Length && keys[next].Time <= time)
            next++;
        if (next == 0)
            return keys[0];
        var last = keys[next - 1];
        if (next == keys.Length || steps)
            return last;
        var coming = keys[next];
        var place = coming.Easing.At((time - last.Time) / (coming.Time - last.Time));
        return last with { Value = Vector4.Lerp(last.Value, coming.Value, place) };
    }
}
