using System.Numerics;

namespace Moonforge.Engine.Assets;

/// <summary>A picture by name, drawn from its file at whatever size it is shown.</summary>
public sealed class Sprite(string name, string? path, Vector2 size)
{
    public string Name { get; } = name;

    /// <summary>The file; none for pictures that are made while the game runs.</summary>
    public string? Path { get; } = path;

    /// <summary>The picture's own size in units.</summary>
    public Vector2 Size { get; } = size;

    public override string ToString() => Name;
}
