namespace Moonforge.Production;

/// <summary>How much of a resource comes by itself, and how often.</summary>
public class ResourceGeneratorConfig
{
    public int bonus;

    /// <summary>Seconds between two payouts.</summary>
    public int interval;
}
