namespace Moonforge.Engine.Steps;

/// <summary>What a routine waits for until it carries on. Waits hold no state, so one may serve several routines.</summary>
public abstract class Wait
{
    public static readonly Wait NextFrame = new FrameWait();
    public static readonly Wait EndOfFrame = new EndOfFrameWait();

    /// <summary>Seconds of game time; 0 or less is the next frame.</summary>
    public static Wait Seconds(double seconds) => new TimeWait(seconds, realTime: false);

    /// <summary>Seconds of real time, which also pass while the game's time stands still.</summary>
    public static Wait RealSeconds(double seconds) => new TimeWait(seconds, realTime: true);

    /// <summary>Until a condition holds; it is asked once a frame, from the next one on.</summary>
    public static Wait Until(Func<bool> condition) => new ConditionWait(condition);

    /// <summary>When the wait ends on the clock that it goes by; kept by the routine that waits.</summary>
    internal virtual double Deadline() => 0;

    internal abstract bool IsOver(double deadline);

    private sealed class FrameWait : Wait
    {
        internal override bool IsOver(double deadline) => true;
    }

    /// <summary>Ends after drawing instead of with the steps.</summary>
    internal sealed class EndOfFrameWait : Wait
    {
        internal override bool IsOver(double deadline) => true;
    }

    private sealed class TimeWait(double seconds, bool realTime) : Wait
    {
        private double Now => realTime ? Time.Clock.RealTime : Time.Clock.Time;

        internal override double Deadline() => Now + seconds;

        internal override bool IsOver(double deadline) => Now >= deadline;
    }

    private sealed class ConditionWait(Func<bool> condition) : Wait
    {
        internal override bool IsOver(double deadline) => condition();
    }
}
