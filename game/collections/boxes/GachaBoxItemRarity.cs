namespace Moonforge.Collections;

/// <summary>Only the common ones count as common, also where none is given.</summary>
public enum GachaBoxItemRarity
{
    None,
    Common,
    Rare,
    Epic,
    Legendary,
}
