using Moonforge.Production;
using Moonforge.Rules;

namespace Moonforge.Trophies;

/// <summary>Levels bought since the crater began.</summary>
public class InvestmentQuestBuyAction : BaseInvestmentQuestAction
{
    public override string GetActionName() => "Buy";

    public override string GetStatisticType() => StatisticType.PRESTIGE;

    public override double GetRemainingAmount(string investmentName) =>
        InvestmentManager.instance.GetMaxInvestmentLevel(investmentName) - InvestmentManager.instance.GetInvestmentLevel(investmentName);

    protected override string GetStatisticPrefix() => StatisticName.INVESTMENT_PURCHASE_PREFIX;
}
