using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Engine.Assets;

namespace Moonforge.Collections;

/// <summary>A thing in a box, and how many of it there are.</summary>
public class GachaBoxItemConfig : ICellData
{
    /// <summary>No two things of a box share it: the player's state counts by it.</summary>
    public string? name;

    public GachaBoxItemRarity rarity;

    public int count;

    public IGachaBoxReward? reward;

    public string? GetId() => name;

    public Sprite? GetRarityBackground() => SpriteManager.instance.LoadPrefixedSprite("GachaBoxItemRarityBackground_", rarity.ToString());
}
