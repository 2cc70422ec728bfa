using Moonforge.Rules;

namespace Moonforge.Trophies;

/// <summary>Grows with the number of trophies of a type that the player has reached.</summary>
public class BonusByTrophyCountModifier(string? id, string trophyType, float perTrophyBonus) : TraitModifier(id, 0)
{
    private int m_lastTrophyCount;

    public static float GetBonusBoost(string trophyType, float perTrophyBonus) =>
        TrophyManager.instance.GetAchievedTrophyCount(trophyType) * perTrophyBonus;

    protected override void CalculateModValue()
    {
        var count = TrophyManager.instance.GetAchievedTrophyCount(trophyType);
        if (count == m_lastTrophyCount)
            return;
        m_modValue = GetBonusBoost(trophyType, perTrophyBonus);
        m_lastTrophyCount = count;
    }
}
