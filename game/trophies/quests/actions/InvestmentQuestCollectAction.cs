using Moonforge.Rules;

namespace Moonforge.Trophies;

/// <summary>Goods carried off from now on.</summary>
public class InvestmentQuestCollectAction : BaseInvestmentQuestAction
{
    public override string GetActionName() => "Collect";

    protected override string GetStatisticPrefix() => StatisticName.INVESTMENT_COLLECT_PREFIX;
}
