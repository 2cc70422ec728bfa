namespace Moonforge.Engine.Window;

/// <summary>Spaces frames evenly, whatever each of them takes.</summary>
public sealed class FramePacer
{
    private double _due;

    /// <summary>The seconds that are left until the next frame.</summary>
    public double TimeToNext(double now, double frameTime)
    {
        // A late frame isn't caught up with, or the next ones would follow in a rush.
        _due = Math.Clamp(_due + frameTime, now, now + frameTime);
        return _due - now;
    }
}
