namespace Moonforge.Shop;

/// <summary>A category that makes up its items for each player.</summary>
public class SmartShopCategoryConfig : ShopCategoryConfig
{
    /// <summary>What the odds of loot are multiplied with as long as it is on offer here.</summary>
    public float lootModifier;

    /// <summary>What all of the items have in common.</summary>
    public BaseShopItemConfig? templateShopItemConfig;
}
