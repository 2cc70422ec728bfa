namespace Moonforge.Collections;

/// <summary>What an item is. The first two kinds lie in the player's pockets.</summary>
public enum ItemType
{
    None,
    Simple,
    EventBadge,
    Crafted,
    GachaBox,
}
