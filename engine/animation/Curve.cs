using System.Numerics;

namespace Moonforge.Engine.Animation;

/// <summary>How one property goes through a state.</summary>
/// <param name="keys">At least one, in order of time.</param>
/// <param name="steps">Stays on each key until the next one, without anything between.</param>
internal sealed class Curve(Key[] keys, bool steps)
{
    public bool Moves => keys.Length > 1;

    public float End => keys[^1].Time;

    public Key At(float time)
    {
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
