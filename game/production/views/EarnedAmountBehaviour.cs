using Halvix;
using Moonforge.Hud;

namespace Moonforge.Production;

/// <summary>An amount that has come on top of what was there.</summary>
public sealed class EarnedAmountBehaviour : IconAndAmountBehaviour
{
    public override void RefreshDisplayAmount() => labelText = "+" + StringUtil.Abbreviate(Math.Floor(m_currentAmount), 3, true);
}
