namespace Moonforge.Economy;

/// <summary>The resources that the code itself speaks of.</summary>
public static class ResourceName
{
    public const string POINTS = "Points";
    public const string PREMIUM = "Premium";
    public const string WORKERS = "Workers";
}
