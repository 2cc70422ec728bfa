using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Rules;

namespace Moonforge.Collections;

/// <summary>A resource to craft with, and the recipes that it leads to.</summary>
public class CraftResourceConfig
{
    [NameOf<ResourceConfig>]
    public string? resource;

    public CraftRecipeType craftRecipeType;

    public List<IPrerequisite>? prereqs;

    public bool IsEnabled() => !string.IsNullOrEmpty(resource) && PrerequisiteHelper.CheckPrerequisites(prereqs);
}
