namespace Moonforge.Production;

/// <summary>Seconds that a carrier of a building needs from one place to the next.</summary>
public class InvestmentDroneMoveTimeTrait(string name, InvestmentConfig investment) : BaseInvestmentTrait(name, investment)
{
    protected override void UpdateBaseValue() =>
        baseValue = InvestmentManager.instance.GetDroneMoveTimeForLevel(investmentConfig.name, CurrentLevel);

    protected override void UpdateRankMultiplier()
    {
        if (CurrentRank is { } rank)
            SetRankMultiplier(rank.droneMoveTimeMultiplier);
    }
}
