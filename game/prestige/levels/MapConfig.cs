using Moonforge.Core;
using Moonforge.Economy;

namespace Moonforge.Prestige;

/// <summary>A district of the world map.</summary>
public class MapConfig
{
    [TextKey("WorldMap_")]
    [SpriteKey(suffix: "_Icon")]
    public string? name;

    /// <summary>How many levels in a row belong to it.</summary>
    public int prestigeLevels = 4;

    /// <summary>Given once, when its last level is done.</summary>
    public List<IReward>? rewards;

    /// <summary>Set once they are given.</summary>
    internal string claimedFlag => name + "_Claimed";
}
