using Moonforge.Core;
using Moonforge.Economy;

namespace Moonforge.Shop;

/// <summary>A chest: the pack of the item's name. After each purchase it can be away for a while.</summary>
[NameOf<LootsConfig>(Map = nameof(LootsConfig.packRewards))]
public class PackRewardsShopItemConfig : PurchasableShopItemConfig, ITimePeriodShopItemConfig
{
    /// <summary>In seconds.</summary>
    public int cooldownTime;

    public LootPackRewardRarity rarity;

    private PackRewards? m_pack;
    private List<IReward>? m_rewards;
    private List<IReward>? m_guaranteedRewards;

    public override List<IReward>? GetRewards() => m_rewards ??= GetPackRewards() is { } pack ? [pack] : [];

    public virtual int GetActivePeriod() => 0;

    public virtual int GetCooldownPeriod() => cooldownTime;

    public PackRewards? GetPackRewards() => m_pack ??= LootManager.instance.GetPackRewardsWithName(name ?? "");

    /// <summary>What is sure to be in it, for a look beforehand.</summary>
    public List<IReward> GetGuaranteedRewards() => m_guaranteedRewards ??= GetPackRewards()?.GetPackGuaranteedRewardDatas() ?? [];
}
