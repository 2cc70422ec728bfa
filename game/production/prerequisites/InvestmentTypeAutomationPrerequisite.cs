using Moonforge.Economy;
using Moonforge.Rules;

namespace Moonforge.Production;

/// <summary>Any building of a type on the present board that runs by itself, or any that doesn't.</summary>
public class InvestmentTypeAutomationPrerequisite : BasePrerequisite
{
    public InvestmentType type;

    public bool automated;

    public override bool Check() => IsSet(type != InvestmentType.None, nameof(type))
        && InvestmentManager.instance.enabledInvestmentConfigs?.Exists(Counts) == true;

    private bool Counts(InvestmentConfig investment) => investment.type == type
        && (type != InvestmentType.Generator || (investment.GetResource() ?? ResourceName.POINTS) == ResourceName.POINTS)
        && InvestmentManager.instance.IsAutomationUnlocked(investment.name) == automated;
}
