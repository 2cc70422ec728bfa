namespace Moonforge.Production;

/// <summary>One load of a building.</summary>
public class InvestmentCapacityTrait(string name, InvestmentConfig investment) : BaseInvestmentOutputTrait(name, investment)
{
    protected override string Subject => "capacity";

    protected override void UpdateBaseValue() => baseValue = investmentConfig.GetCapacity();

    protected override float GetCoefficient() => investmentConfig.GetCapacityCoefficient();

    protected override double GetRankMultiplier(InvestmentRankConfig rank) => rank.capacityMultiplier;

    protected override double GetRankAdditive(InvestmentRankConfig rank) => rank.capacityAdditive;
}
