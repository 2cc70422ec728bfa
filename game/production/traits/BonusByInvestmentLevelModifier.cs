using Moonforge.Rules;

namespace Moonforge.Production;

/// <summary>Grows by a step with every so many levels of an investment.</summary>
public class BonusByInvestmentLevelModifier(string? id, string investmentName, float perChunkBonus, int chunkSize)
    : TraitModifier(id, 0)
{
    private int m_lastLevel;

    public static float GetBonusBoost(string investmentName, float perChunkBonus, int chunkSize) =>
        InvestmentManager.instance.GetInvestmentLevel(investmentName) / chunkSize * perChunkBonus;

    protected override void CalculateModValue()
    {
        var level = InvestmentManager.instance.GetInvestmentLevel(investmentName);
        if (level == m_lastLevel)
            return;
        m_modValue = GetBonusBoost(investmentName, perChunkBonus, chunkSize);
        m_lastLevel = level;
    }
}
