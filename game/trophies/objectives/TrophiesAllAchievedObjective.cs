namespace Moonforge.Trophies;

/// <summary>All tiers of a type have to be reached but one: that of the trophy that asks for it.</summary>
public class TrophiesAllAchievedObjective : BaseTrophiesObjective
{
    public override double GetRequiredAmount() => Count(type => TrophyManager.instance.GetMaxTrophyCount(type) - 1);

    public override double GetCurrentAmount() => Count(TrophyManager.instance.GetAchievedTrophyCount);
}
