using Moonforge.Core;
using Moonforge.Prestige;
using Moonforge.Rules;

namespace Moonforge.Production;

/// <summary>A building that the player has, and that stands on the present board.</summary>
public class InvestmentActivePrerequisite : BasePrerequisite, IValidatable
{
    [NameOf<InvestmentConfig>]
    public string? name;

    public override bool Check() => IsSet(name, nameof(name))
        && InvestmentManager.instance.IsInvestmentActive(name) && PrestigeManager.instance.IsInvestmentActive(name);

    public bool TryValidate() => !Check() && SetLevel(1);

    public bool TryInvalidate() => Check() && SetLevel(0);

    private bool SetLevel(int level)
    {
        if (string.IsNullOrEmpty(name))
            return false;
        InvestmentManager.instance.SetInvestmentLevel(name, level);
        return true;
    }
}
