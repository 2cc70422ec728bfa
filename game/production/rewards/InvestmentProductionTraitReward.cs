using Moonforge.Rules;

namespace Moonforge.Production;

/// <summary>Loads grow with the speed, so each takes as long as before.</summary>
public class InvestmentProductionTraitReward : InvestmentTraitReward
{
    public override List<string> GetTraitName() =>
        [TraitUtil.GetInvestmentCapacityTraitName(investmentName ?? ""), TraitUtil.GetInvestmentSpeedTraitName(investmentName ?? "")];

    public override double GetCurrentTraitValue() => InvestmentManager.instance.GetInvestmentCurrentProductionSpeed(investmentName);
}
