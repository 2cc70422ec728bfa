using Moonforge.Rules;

namespace Moonforge.Trophies;

/// <summary>Levels bought since the crater began.</summary>
public class InvestmentQuestBuyAction : BaseInvestmentQuestAction
{
    public override string GetActionName() => "Buy";

    public override string GetStatisticType() => StatisticType.PRESTIGE;

    protected override string GetStatisticPrefix() => StatisticName.INVESTMENT_PURCHASE_PREFIX;
}
