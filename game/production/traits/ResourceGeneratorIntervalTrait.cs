using Moonforge.Rules;

namespace Moonforge.Production;

/// <summary>Seconds between two payouts of a resource that comes by itself.</summary>
public class ResourceGeneratorIntervalTrait(string name, double baseValue, string resourceName) : Trait(name, baseValue)
{
    public string resourceName { get; } = resourceName;
}
