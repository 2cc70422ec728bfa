namespace Moonforge.Economy;

/// <summary>The resources of the game.</summary>
public class ResourcesConfig
{
    public List<ResourceConfig>? resources;
}
