using Moonforge.Prestige;
using Moonforge.Production;
using Moonforge.Rules;

namespace Moonforge.Trophies;

/// <summary>Automated since the crater began.</summary>
public class InvestmentQuestAutomateAction : BaseInvestmentQuestAction
{
    public override string GetActionName() => "Automate";

    public override string GetStatisticType() => StatisticType.PRESTIGE;

    public override double GetRemainingAmount(string investmentName) =>
        !InvestmentManager.instance.IsAutomationUnlocked(investmentName)
        && PrestigeManager.instance.GetActiveInvestmentAutomationConfig(investmentName) != null
            ? 1
            : 0;

    protected override string GetStatisticPrefix() => StatisticName.INVESTMENT_AUTOMATE_PREFIX;
}
