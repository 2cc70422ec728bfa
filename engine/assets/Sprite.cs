using System.Numerics;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Values;

namespace Moonforge.Engine.Assets;

/// <summary>A picture by name, drawn from its vectors at whatever size it is shown.</summary>
public sealed class Sprite
{
    /// <param name="name">By which data and code ask for it.</param>
    /// <param name="path">The file; none for pictures that are made while the game runs.</param>
    /// <param name="size">The picture's own size in units.</param>
    public Sprite(string name, string? path, Vector2 size)
        : this(name, size, new Artwork(path))
    {
        Path = path;
    }

    internal Sprite(string name, Vector2 size, Artwork artwork)
    {
        Name = name;
        Size = size;
        Artwork = artwork;
    }

    public string Name { get; }

    public string? Path { get; }

    public Vector2 Size { get; }

    /// <summary>The sides that keep their width when the picture is stretched, in units.</summary>
    public Edges Border { get; init; }

    public bool HasBorder => Border != default;

    internal Artwork Artwork { get; }

    public override string ToString() => Name;
}
