using Moonforge.Engine.Drawing;

namespace Moonforge.Board;

/// <summary>A thing that flies to a counter.</summary>
public sealed class Doober : Component
{
    public Image? image;

    /// <summary>Seconds over which all things of a request set off.</summary>
    public float spawnTime = 0.5f;

    /// <summary>Seconds of the way, once they have spread out.</summary>
    public float flightTime = 0.6f;

    public float spreadTime = 0.2f;

    /// <summary>How far they spread, in each direction.</summary>
    public float randomSpawnRange = 100;

    /// <summary>In degrees, to either side.</summary>
    public float initialRotation = 45;
}
