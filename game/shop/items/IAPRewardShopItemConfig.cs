using Moonforge.Economy;

namespace Moonforge.Shop;

/// <summary>Brings what its bundle brings.</summary>
public class IAPRewardShopItemConfig : IAPShopItemConfig
{
    public override List<IReward>? GetRewards() => GetIAPBundleConfig()?.rewards;
}
