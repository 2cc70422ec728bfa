namespace Moonforge.Economy;

/// <summary>Several rewards granted together.</summary>
public class BundleReward : BaseIndeterminateReward
{
    public List<IReward>? rewards;

    public override void Apply(int applicationCount, bool displayMessage, SceneObject? dooberOriginTransform, int modifierIndex)
    {
        m_rewards = [];
        foreach (var reward in rewards ?? [])
        {
            if (reward == null)
                continue;
            reward.Apply(applicationCount, displayMessage, dooberOriginTransform, modifierIndex);
            m_rewards.AddRange(RewardHelper.GetAppliedRewards(reward) ?? []);
        }
    }
}
