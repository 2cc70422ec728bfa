namespace Moonforge.Production;

/// <summary>What a second of a building's work yields.</summary>
public class InvestmentSpeedTrait(string name, InvestmentConfig investment) : BaseInvestmentOutputTrait(name, investment)
{
    protected override string Subject => "speed";

    protected override void UpdateBaseValue() => baseValue = investmentConfig.GetSpeed();

    protected override float GetCoefficient() => investmentConfig.GetSpeedCoefficient();

    protected override double GetRankMultiplier(InvestmentRankConfig rank) => rank.speedMultiplier;

    protected override double GetRankAdditive(InvestmentRankConfig rank) => rank.speedAdditive;
}
