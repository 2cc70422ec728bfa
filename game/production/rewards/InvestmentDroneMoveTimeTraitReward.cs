using Moonforge.Rules;

namespace Moonforge.Production;

public class InvestmentDroneMoveTimeTraitReward : InvestmentTraitReward
{
    public override List<string> GetTraitName() => [TraitUtil.GetInvestmentDroneMoveTimeTraitName(investmentName ?? "")];

    public override double GetCurrentTraitValue() => InvestmentManager.instance.GetDroneMoveTime(investmentName);
}
