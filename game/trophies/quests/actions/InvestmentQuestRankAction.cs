using Moonforge.Rules;

namespace Moonforge.Trophies;

/// <summary>Ranks reached since the crater began.</summary>
public class InvestmentQuestRankAction : BaseInvestmentQuestAction
{
    public override string GetActionName() => "Rank";

    public override string GetStatisticType() => StatisticType.PRESTIGE;

    protected override string GetStatisticPrefix() => StatisticName.INVESTMENT_RANK_PREFIX;
}
