/*
 * Wraps an offer so that it sells for real money, with the inner item's periods and its rewards
 * plus an optional filler. Set both the inner item and the filler before the first GetRewards
 * call, since the combined list is kept and later changes don't reach it.
 */
using Moonforge.Economy;

namespace Moonforge.Shop;

/// <summary>Sells another item for real money, with something on top that makes up for the price.</summary>
public class IAPConverterShopItemConfig : IAPShopItemConfig, ITimePeriodShopItemConfig
{
    private IReward? m_fillerReward;
    private List<IReward>? m_rewards;

    public IIAPShopItemConverterConfig? internalShopItemConfig { get; private set; }

    public void SetInternalShopItem(IIAPShopItemConverterConfig? item) => internalShopItemConfig = item;

    public void AddIAPFillerReward(IReward? reward) => m_fillerReward = reward;

    public override List<IReward>? GetRewards()
    {
        if (m_rewards != null)
            return m_rewards;
        // A new list is made so that the filler isn't added to the inner item's own.
        List<IReward> rewards = [.. internalShopItemConfig?.GetRewards() ?? []];
        if (m_fillerReward != null)
            rewards.Add(m_fillerReward);
        return m_rewards = RewardHelper.CombineRewards(rewards);
    }

    public virtual int GetActivePeriod() => internalShopItemConfig?.GetActivePeriod() ?? 0;

    public virtual int GetCooldownPeriod() => internalShopItemConfig?.GetCooldownPeriod() ?? 0;
}
