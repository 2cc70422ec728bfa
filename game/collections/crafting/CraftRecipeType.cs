namespace Moonforge.Collections;

/// <summary>Which page of the workbench a recipe stands on.</summary>
public enum CraftRecipeType
{
    None,
    Resource,
    Ability,
    LootBox,
    Leaderboard,
}
