using Moonforge.Production;
using Moonforge.Rules;

namespace Moonforge.Trophies;

/// <summary>Ranks reached since the crater began.</summary>
public class InvestmentQuestRankAction : BaseInvestmentQuestAction
{
    public override string GetActionName() => "Rank";

    public override string GetStatisticType() => StatisticType.PRESTIGE;

    /// <summary>The first rank comes with the first level and doesn't count.</summary>
    public override double GetRemainingAmount(string investmentName) =>
        (InvestmentManager.instance.GetInvestmentConfig(investmentName)?.GetMaxRank() ?? 0)
        - Math.Max(1, InvestmentManager.instance.GetInvestmentCurrentRank(investmentName));

    protected override string GetStatisticPrefix() => StatisticName.INVESTMENT_RANK_PREFIX;
}
