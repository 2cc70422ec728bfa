using Moonforge.Core;
using Moonforge.Rules;

namespace Moonforge.Collections;

/// <summary>Something that players keep, and what it does for as long as they have it.</summary>
public class ItemConfig : ICellData
{
    [TextKey("ItemName_")]
    [TextKey("ItemDescription_")]
    [SpriteKey("ItemIcon_")]
    public string? name;

    public ItemType type;

    /// <summary>How many somebody can have; 0 is as many as they like.</summary>
    public int limit;

    /// <summary>How many of them do something. Below 1 it is the limit.</summary>
    public int applicationLimit;

    /// <summary>The inventory shows it also to those who have none.</summary>
    public bool alwaysVisible;

    /// <summary>The effects wait for somebody who asks for them.</summary>
    public bool forceApplyOnly;

    /// <summary>Whose player state counts it.</summary>
    public GameMode gameMode = GameMode.Default;

    public List<IPrerequisite>? prereqs;

    public List<IEffect>? effects;

    public string? GetId() => name;
}
