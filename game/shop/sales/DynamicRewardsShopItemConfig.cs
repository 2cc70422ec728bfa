using Moonforge.Economy;

namespace Moonforge.Shop;

/// <summary>The offer of a sale: rewards of its own, and those of other items.</summary>
public class DynamicRewardsShopItemConfig : DynamicShopItemConfig
{
    public List<IReward>? baseRewards { get; private set; }

    public List<IShopItemConfig>? bundledShopItemConfigs { get; private set; }

    public override List<IReward>? GetRewards() =>
        [.. baseRewards ?? [], .. (bundledShopItemConfigs ?? []).SelectMany(item => item.GetRewards() ?? [])];

    public void SetBundleShopItemName(IShopItemConfig? item)
    {
        if (item != null)
            (bundledShopItemConfigs ??= []).Add(item);
    }

    public void AddBaseRewards(List<IReward>? rewards)
    {
        if (baseRewards != null)
            Log.Warning("Cannot set rewards; baseRewards is already set");
        baseRewards ??= rewards;
    }
}
