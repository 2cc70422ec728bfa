using Moonforge.Economy;

namespace Moonforge.Collections;

/// <summary>What a missed day would have brought, for who buys it back.</summary>
public sealed class MissedDayReward : BaseIndeterminateReward
{
    public override void Apply(int applicationCount, bool displayMessage, SceneObject? dooberOriginTransform, int modifierIndex) =>
        m_rewards = ExpeditionManager.instance.ClaimBoughtDay();
}
