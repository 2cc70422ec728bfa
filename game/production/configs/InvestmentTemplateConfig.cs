using Moonforge.Core;
using Moonforge.Economy;

namespace Moonforge.Production;

/// <summary>The numbers of a place on the board, whatever building stands there.</summary>
public class InvestmentTemplateConfig
{
    /// <summary>Of the first level, in "Points".</summary>
    public double cost;

    public float costCoefficient;

    /// <summary>What a second of work yields.</summary>
    public double speed;

    public float speedCoefficient;

    /// <summary>One load.</summary>
    public double capacity;

    public float capacityCoefficient;

    public int droneCount = 1;

    /// <summary>What is made, carried or sold for.</summary>
    [NameOf<ResourceConfig>]
    public string? resource = ResourceName.POINTS;

    public bool firstLevelFree;

    /// <summary>By rising level; the last one is the highest that can be bought.</summary>
    public List<InvestmentRankConfig>? ranks;

    public int GetMaxLevel() => ranks?.FindLast(rank => rank != null)?.requiredLevel ?? 0;
}
