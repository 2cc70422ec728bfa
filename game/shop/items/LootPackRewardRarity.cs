namespace Moonforge.Shop;

/// <summary>How precious a chest looks.</summary>
public enum LootPackRewardRarity
{
    None,
    Common,
    Rare,
    Epic,
    Legendary,
}
