namespace Moonforge.Economy;

/// <summary>Several rewards granted together, as often as the bundle is.</summary>
public class BundleReward : BaseIndeterminateReward
{
    public List<IReward>? rewards;

    public override void Apply(int applicationCount, bool displayMessage, SceneObject? dooberOriginTransform, int modifierIndex)
    {
        m_rewards = [];
        for (var i = 0; i < applicationCount; i++)
        {
            foreach (var reward in rewards ?? [])
            {
                // Only what is drawn anew has something new to say.
                var tells = displayMessage && (i == 0 || reward is BaseIndeterminateReward);
                reward?.Apply(1, tells, dooberOriginTransform, modifierIndex);
                m_rewards.AddRange(RewardHelper.GetAppliedRewards(reward) ?? []);
            }
        }
    }
}
