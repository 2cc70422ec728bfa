using Moonforge.Engine.Time;

namespace Moonforge.Bench;

/// <summary>The machine's own clocks, and a hand that puts them forward.</summary>
internal sealed class HurriedTimeSource : ITimeSource
{
    private readonly SystemTimeSource _machine = new();
    private double _ahead;

    public double Seconds => _machine.Seconds + _ahead;

    public DateTime UtcNow => _machine.UtcNow.AddSeconds(_ahead);

    public void Advance(double seconds) => _ahead += seconds;
}
