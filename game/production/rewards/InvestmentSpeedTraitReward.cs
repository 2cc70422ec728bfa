using Moonforge.Rules;

namespace Moonforge.Production;

public class InvestmentSpeedTraitReward : InvestmentTraitReward
{
    public override List<string> GetTraitName() => [TraitUtil.GetInvestmentSpeedTraitName(investmentName ?? "")];

    public override double GetCurrentTraitValue() => InvestmentManager.instance.GetInvestmentCurrentProductionSpeed(investmentName);
}
