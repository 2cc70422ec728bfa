using Moonforge.Engine.Time;

namespace Moonforge.Engine.Window;

/// <summary>
/// Notices that the machine slept, or that its clock was set. On some systems the steady clock goes on during sleep, on
/// others only the device's clock tells.
/// </summary>
public sealed class SleepWatch(ITimeSource clocks)
{
    private const double LongestGap = 5;

    private double _seconds = clocks.Seconds;
    private DateTime _utcNow = clocks.UtcNow;

    /// <summary>Whether there is a gap since the last call.</summary>
    public bool HasSlept()
    {
        var passed = clocks.Seconds - _seconds;
        var passedOnDevice = (clocks.UtcNow - _utcNow).TotalSeconds;
        _seconds = clocks.Seconds;
        _utcNow = clocks.UtcNow;
        return passed > LongestGap || Math.Abs(passedOnDevice) > LongestGap;
    }
}
