using Halvix;
using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Purchases;

namespace Moonforge.Shop;

/// <summary>Finds a store bundle for an offer, and fills the offer up to the bundle's price.</summary>
public class IAPShopItemConverterConfig
{
    /// <summary>The lowest price, in cents.</summary>
    public int minRealMoneyValue;

    /// <summary>What fills the offer up; nothing does when it is empty.</summary>
    [NameOf<ResourceConfig>]
    public string? resourceRewardName;

    public double minResourceRewardAmount;

    public IAPConverterShopItemConfig ConvertToIAP(DynamicShopItemConfig item, int offerValue)
    {
        var offer = SmartShopSystemHelper.BuildShopItemFromTemplate<IAPConverterShopItemConfig, BaseShopItemConfig>(item);
        offer.SetInternalShopItem(item);
        var value = item.GetResourceCost() is { } cost ? ShopManager.instance.ConvertCostToRealMoneyValue(cost) : 0;
        if (IAPManager.instance.GetDynamicIAPBundleForPrice(Math.Max(minRealMoneyValue, value)) is not { } bundle)
            return offer;
        offer.overrideIAPBundleName = bundle.name;
        offer.AddIAPFillerReward(BuildFillerReward(bundle.realMoneyValue - value + 1, offerValue));
        return offer;
    }

    /// <summary>What a gap in cents buys, as many times as the offer promises its value, in a round number.</summary>
    private ResourceReward? BuildFillerReward(int gap, int offerValue)
    {
        if (string.IsNullOrEmpty(resourceRewardName))
            return null;
        var reward = ShopManager.instance.ConvertRealMoneyValueToReward(resourceRewardName, gap, minResourceRewardAmount);
        if (reward is not { amount: > 0 })
            return null;
        if (offerValue > 1)
        {
            var powerOfTen = Math.Pow(10, Math.Floor(Math.Log10(reward.amount) + 1));
            reward.amount = NumberPrecisionUtil.Multiply(powerOfTen, Math.Round(reward.amount / powerOfTen * offerValue, 2));
        }
        return reward;
    }
}
