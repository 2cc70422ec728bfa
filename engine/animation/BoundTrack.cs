namespace Moonforge.Engine.Animation;

/// <summary>One track of a state table on an animator's own part.</summary>
internal sealed class BoundTrack(AnimatorTrack track, object target)
{
    private readonly Keyframe _rest = track.Property.Read(target);

    /// <summary>What the present state says; none rests.</summary>
    private Curve? _curve;

    public void Enter(AnimatorState state, float unit)
    {
        _curve = state.Curves.GetValueOrDefault(track);
        if (_curve == null)
            Rest();
        else
            Pose(0, unit);
    }

    public void Move(float time, float unit)
    {
        if (_curve is { Moves: true })
            Pose(time, unit);
    }

    public void Rest() => track.Property.Write(target, _rest);

    private void Pose(float time, float unit)
    {
        var key = _curve!.At(time);
        track.Property.Write(target, key with { Value = track.Property.Mix(_rest.Value, key.Value, unit) });
    }
}
