namespace Moonforge.Engine.Time;

/// <summary>Where the clock gets its readings from: the machine, or a test's own hand.</summary>
public interface ITimeSource
{
    /// <summary>Seconds on a steady clock that never goes back.</summary>
    double Seconds { get; }

    /// <summary>The device's clock, which the player can set.</summary>
    DateTime UtcNow { get; }
}
