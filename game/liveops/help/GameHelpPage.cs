namespace Moonforge.LiveOps;

/// <summary>Pages of the handbook that others lead to.</summary>
public static class GameHelpPage
{
    public const string INVESTMENTS = "investments";
    public const string WORKERS = "workers";
}
