namespace Moonforge.Production;

/// <summary>How many carriers a building has.</summary>
public class InvestmentDroneCountTrait(string name, InvestmentConfig investment) : BaseInvestmentTrait(name, investment)
{
    protected override void UpdateBaseValue() => baseValue = investmentConfig.GetDroneCount();

    protected override void UpdateRankAdditive()
    {
        if (CurrentRank is { } rank)
            SetRankAdditive(rank.droneCountAdditive);
    }
}
