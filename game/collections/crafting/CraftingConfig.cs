using Moonforge.Core;
using Moonforge.Rules;
using Moonforge.Tutorials;

namespace Moonforge.Collections;

/// <summary>What can be crafted in a game mode.</summary>
public class CraftingConfig
{
    public List<IPrerequisite>? prereqs;

    /// <summary>A page of the workbench each.</summary>
    public List<CraftResourceConfig>? craftOrder;

    public List<CraftingRecipeConfig>? recipes;

    /// <summary>Asks whether it should really be as many as possible.</summary>
    public NarratorPanel.Options? narrator;

    [NameOf<GachaBoxConfig>]
    public string? lootBoxName;
}
