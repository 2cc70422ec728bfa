using Moonforge.Economy;
using Moonforge.Shop;

namespace Moonforge.Collections;

/// <summary>A missed day of the calendar. Whoever buys it back gets that day's own gift, and nothing besides.</summary>
public sealed class MissedDayShopItemConfig : PurchasableShopItemConfig
{
    public override List<IReward>? GetRewards() => [];
}
