using Moonforge.Core;
using Moonforge.Rules;

namespace Moonforge.Collections;

/// <summary>With "eq" it holds while the calendar's boost runs or can't be used; else while somebody could buy it.</summary>
public class ExpeditionBoostActivePrerequisite : BasePrerequisite
{
    public string? comparisonType = ComparisonType.EQ;

    public override bool Check()
    {
        var canBuy = ExpeditionManager.instance.IsEnabled() && !ExpeditionManager.instance.IsPremium();
        return canBuy == (comparisonType != ComparisonType.EQ);
    }
}
