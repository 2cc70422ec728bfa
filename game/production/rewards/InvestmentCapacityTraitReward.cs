using Moonforge.Rules;

namespace Moonforge.Production;

public class InvestmentCapacityTraitReward : InvestmentTraitReward
{
    public override List<string> GetTraitName() => [TraitUtil.GetInvestmentCapacityTraitName(investmentName ?? "")];

    public override double GetCurrentTraitValue() => InvestmentManager.instance.GetInvestmentCurrentCapacity(investmentName);
}
