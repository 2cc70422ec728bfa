using Moonforge.Core;
using Moonforge.Economy;

namespace Moonforge.Shop;

/// <summary>Sells a set of rewards.</summary>
public class DynamicPriceSmartShopSaleConfig : SmartShopSaleConfig
{
    [NameOf<RewardsConfig>(Map = nameof(RewardsConfig.rewardSets))]
    public string? rewardSet;

    public override List<IReward>? BuildBaseRewards(SmartShopItemModel? model) => RewardHelper.GetRewardsFromRewardSet(rewardSet);

    public override TimedShopItemModel? BuildShopItemModel(BaseShopItemConfig? item) => BuildShopItemModel<TimedShopItemModel>(item);

    /// <summary>The player's record of an offer, or a new one, with the names of all that is in the offer.</summary>
    protected static T? BuildShopItemModel<T>(BaseShopItemConfig? item)
        where T : TimedShopItemModel, new()
    {
        if (item?.GetRewards() is not { } rewards)
            return null;
        var model = SmartShopSystemHelper.GetShopItemModel(item) as T
            ?? new T { name = item.name, activeStartTimestamp = TimeManager.instance.GetServerTime() };
        model.rewardNames ??= [];
        model.rewardNames.UnionWith(rewards.Select(SmartShopSystemHelper.GetRewardName).OfType<string>().Where(rewardName => rewardName != ""));
        return model;
    }
}
