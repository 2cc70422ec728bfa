using Moonforge.Rules;

namespace Moonforge.Trophies;

/// <summary>Automated since the crater began.</summary>
public class InvestmentQuestAutomateAction : BaseInvestmentQuestAction
{
    public override string GetActionName() => "Automate";

    public override string GetStatisticType() => StatisticType.PRESTIGE;

    protected override string GetStatisticPrefix() => StatisticName.INVESTMENT_AUTOMATE_PREFIX;
}
