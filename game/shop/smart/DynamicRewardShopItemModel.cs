using Moonforge.Economy;

namespace Moonforge.Shop;

/// <summary>An offer that keeps its rewards, whatever the player needs by now.</summary>
public class DynamicRewardShopItemModel : TimedShopItemModel
{
    public List<IReward>? rewards;
}
