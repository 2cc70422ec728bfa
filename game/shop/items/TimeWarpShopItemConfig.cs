/*
 * Gives a single time warp reward, built at the first request with a period above 0 and then
 * reused, so a later change of the period doesn't alter it.
 */
using Moonforge.Economy;
using Moonforge.Production;

namespace Moonforge.Shop;

/// <summary>Hours in which the town has worked, at once.</summary>
public class TimeWarpShopItemConfig : PurchasableShopItemConfig
{
    /// <summary>In seconds.</summary>
    public int period;

    private List<IReward>? m_rewards;

    public override List<IReward>? GetRewards()
    {
        if (period > 0)
            return m_rewards ??= [new TimeWarpReward { period = period }];
        Log.Warning($"Failed to build reward {nameof(TimeWarpReward)}; period cannot be less or equal to zero (0)");
        return m_rewards;
    }
}
