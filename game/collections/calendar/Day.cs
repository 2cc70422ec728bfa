using Moonforge.Shop;

namespace Moonforge.Collections;

/// <summary>A day of a course and what it brings.</summary>
public class Day
{
    /// <summary>The screen numbers the days and puts the number here.</summary>
    public string? name;

    public IShopItemConfig? reward;

    /// <summary>Comes on top while the boost runs.</summary>
    public IShopItemConfig? premiumReward;

    /// <summary>What it costs to have the day after all.</summary>
    public IShopItemConfig? buyShopItem;
}
