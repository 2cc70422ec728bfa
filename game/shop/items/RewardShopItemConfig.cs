using Moonforge.Core;
using Moonforge.Economy;

namespace Moonforge.Shop;

/// <summary>Sells a set of rewards.</summary>
public class RewardShopItemConfig : PurchasableShopItemConfig, IRewardSetShopItemConfig
{
    /// <summary>The set; that of the item's own name when it is empty.</summary>
    public string? rewardSetOverride;

    private List<IReward>? m_rewards;

    [NameOf<RewardsConfig>(Map = nameof(RewardsConfig.rewardSets))]
    public virtual string? GetRewardSetName() => string.IsNullOrEmpty(rewardSetOverride) ? name : rewardSetOverride;

    public override List<IReward>? GetRewards()
    {
        if (m_rewards != null)
            return m_rewards;
        m_rewards = RewardHelper.GetRewardsFromRewardSet(GetRewardSetName());
        if (m_rewards == null)
            Log.Warning($"Failed to get reward set with name {GetRewardSetName()}; data is not set");
        return m_rewards ??= [];
    }
}
