using Moonforge.Engine.Values;

namespace Moonforge.Engine.Time;

/// <summary>
/// The clocks of the running scene. Frame times stand still within a frame; <see cref="RealTime"/> moves on,
/// since long work is sliced by it.
/// </summary>
public static class Clock
{
    /// <summary>A frame that took longer than this counts for this much.</summary>
    private const double LongestFrame = 1.0 / 3.0;

    private static double _origin;
    private static double _frameStart;

    /// <summary>Where readings come from. Setting it starts all clocks afresh.</summary>
    public static ITimeSource Source
    {
        get;
        set
        {
            field = value;
            Reset();
        }
    } = new SystemTimeSource();

    /// <summary>Game time in seconds, scaled by <see cref="TimeScale"/>.</summary>
    public static double Time { get; private set; }

    /// <summary>Game time that this frame adds.</summary>
    public static float DeltaTime { get; private set; }

    /// <summary>The same without the scale.</summary>
    public static float UnscaledDeltaTime { get; private set; }

    public static float TimeScale { get; set; } = 1;

    /// <summary>Seconds since the start, read afresh at each call.</summary>
    public static double RealTime => Source.Seconds - _origin;

    /// <summary>The device's clock.</summary>
    public static DateTime UtcNow => Source.UtcNow;

    /// <summary>Equal for everything in one frame; keys caches that last for a frame.</summary>
    public static int FrameCount { get; private set; }

    public static void Reset()
    {
        _origin = Source.Seconds;
        _frameStart = 0;
        Time = DeltaTime = UnscaledDeltaTime = 0;
        TimeScale = 1;
        FrameCount = 0;
    }

    /// <summary>Begins a frame. While the game is paused, game time stands still.</summary>
    internal static void BeginFrame(bool paused)
    {
        var now = RealTime;
        var elapsed = (now - _frameStart).Clamp(0, LongestFrame);
        _frameStart = now;
        FrameCount++;
        UnscaledDeltaTime = paused ? 0 : (float)elapsed;
        DeltaTime = UnscaledDeltaTime * TimeScale;
        Time += DeltaTime;
    }
}
