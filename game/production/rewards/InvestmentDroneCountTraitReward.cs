using Moonforge.Rules;

namespace Moonforge.Production;

public class InvestmentDroneCountTraitReward : InvestmentTraitReward
{
    public override List<string> GetTraitName() => [TraitUtil.GetInvestmentDroneCountTraitName(investmentName ?? "")];

    public override double GetCurrentTraitValue() => InvestmentManager.instance.GetInvestmentDroneCount(investmentName);
}
