namespace Moonforge.Production;

/// <summary>What reaching a level changes. Multipliers of speed and capacity add up over the ranks; the rest holds for one.</summary>
public class InvestmentRankConfig
{
    public int requiredLevel;

    /// <summary>Above 0 it replaces the template's coefficient.</summary>
    public double costCoefficientOverride = -1;

    public double speedMultiplier = 1;

    public double speedAdditive;

    public double capacityMultiplier = 1;

    public double capacityAdditive;

    public double droneMoveTimeMultiplier = 1;

    public int droneCountAdditive;
}
