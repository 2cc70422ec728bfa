using Moonforge.Core;
using Moonforge.Production;
using Moonforge.Rules;

namespace Moonforge.Economy;

/// <summary>One resource: where its balance lives, and what owning it does.</summary>
public class ResourceConfig
{
    [TextKey("ResourceName_")]
    [SpriteKey("ResourceIcon_")]
    public string? name;

    /// <summary>The main game keeps the balance also during an event; otherwise the mode that the caller names does.</summary>
    public GameMode gameMode;

    /// <summary>Conditions for the generator and the effects.</summary>
    public List<IPrerequisite>? prereqs;

    /// <summary>See <see cref="ResourceTag"/>.</summary>
    public List<string>? tags;

    public ResourceGeneratorConfig? generator;

    public List<IEffect>? effects;

    public bool HasTag(string tag) => tags?.Contains(tag) == true;

    public bool IsActive() => PrerequisiteHelper.CheckPrerequisites(prereqs);
}
