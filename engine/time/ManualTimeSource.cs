namespace Moonforge.Engine.Time;

/// <summary>A clock that only moves when told to; for tests and for pictures made without a window.</summary>
public sealed class ManualTimeSource : ITimeSource
{
    public double Seconds { get; set; }

    public DateTime UtcNow { get; set; } = new(2026, 1, 5, 12, 0, 0, DateTimeKind.Utc);

    public void Advance(double seconds)
    {
        Seconds += seconds;
        UtcNow = UtcNow.AddSeconds(seconds);
    }
}
