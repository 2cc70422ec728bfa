/*
 * Counts seconds with the stopwatch from this object's creation, so setting the device's clock
 * doesn't move them.
 */
using System.Diagnostics;

namespace Moonforge.Engine.Time;

/// <summary>The machine's own clocks.</summary>
public sealed class SystemTimeSource : ITimeSource
{
    private readonly long _start = Stopwatch.GetTimestamp();

    public double Seconds => Stopwatch.GetElapsedTime(_start).TotalSeconds;

    public DateTime UtcNow => DateTime.UtcNow;
}
