using Moonforge.Core;
using Moonforge.Prestige;
using Moonforge.Rules;

namespace Moonforge.Production;

/// <summary>A building of the present board that runs by itself, or one that doesn't.</summary>
public class InvestmentAutomationPrerequisite : BasePrerequisite
{
    [NameOf<InvestmentConfig>]
    public string? name;

    public bool automated;

    public override bool Check() => IsSet(name, nameof(name))
        && InvestmentManager.instance.IsInvestmentActive(name) && PrestigeManager.instance.IsInvestmentActive(name)
        && InvestmentManager.instance.IsAutomationUnlocked(name) == automated;
}
