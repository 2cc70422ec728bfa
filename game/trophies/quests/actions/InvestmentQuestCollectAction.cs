using Moonforge.Production;
using Moonforge.Rules;

namespace Moonforge.Trophies;

/// <summary>Goods carried off from now on.</summary>
public class InvestmentQuestCollectAction : BaseInvestmentQuestAction
{
    public override string GetActionName() => "Collect";

    /// <summary>What goes straight into the wallet is never carried off.</summary>
    public override double GetRemainingAmount(string investmentName) =>
        InvestmentManager.instance.InvestmentUsesGlobalStorage(investmentName) ? 0 : double.PositiveInfinity;

    protected override string GetStatisticPrefix() => StatisticName.INVESTMENT_COLLECT_PREFIX;
}
