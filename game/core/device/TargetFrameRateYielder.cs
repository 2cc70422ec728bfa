namespace Moonforge.Core;

/// <summary>Tells a long piece of work when to let a frame pass, so that the picture doesn't stand still.</summary>
public sealed class TargetFrameRateYielder
{
    public const int DEFAULT_TARGET_FRAME_RATE = 15;

    private double nextYieldTime;

    public TargetFrameRateYielder(int targetFrameRate = DEFAULT_TARGET_FRAME_RATE)
    {
        secondsPerFrame = 1f / targetFrameRate;
        nextYieldTime = Clock.RealTime + secondsPerFrame;
    }

    public float secondsPerFrame { get; }

    /// <summary>To be asked after each item: true when the frame has had its share.</summary>
    public bool Check()
    {
        var now = Clock.RealTime;
        if (now < nextYieldTime)
            return false;
        nextYieldTime = now + secondsPerFrame;
        return true;
    }
}
