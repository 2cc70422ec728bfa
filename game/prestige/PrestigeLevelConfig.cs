namespace Moonforge.Prestige;

/// <summary>One crater.</summary>
public class PrestigeLevelConfig
{
    /// <summary>The end of the road for now.</summary>
    public bool isSoftWall;
}
