using System.Numerics;

namespace Moonforge.Engine.Assets;

/// <summary>
/// A named group of a figure's picture, to be moved on its own. Groups below it follow it; they are drawn above it,
/// in their order. What lies between named groups makes parts without a name.
/// </summary>
/// <param name="Name">The group's id.</param>
/// <param name="Sprite">The part alone, in its place in the whole figure; none when the group only holds others.</param>
/// <param name="Pivot">The point that the part turns about, as fractions of the figure's rectangle.</param>
/// <param name="Parts">The parts that follow this one.</param>
public sealed record SpritePart(string Name, Sprite? Sprite, Vector2 Pivot, IReadOnlyList<SpritePart> Parts)
{
    /// <summary>The part shows only at times; the whole picture is drawn without it.</summary>
    public bool IsHidden { get; init; }
}
