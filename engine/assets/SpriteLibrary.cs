using System.Collections.Concurrent;
using System.Numerics;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Logging;

namespace Moonforge.Engine.Assets;

/// <summary>The sprites below <c>data/sprites</c>, found by the bare name of their file.</summary>
public static class SpriteLibrary
{
    /// <summary>Shown for whatever isn't there.</summary>
    public static Sprite Missing { get; } = new("Missing", new Vector2(64), Artwork.Placeholder);

    private static readonly FileLibrary<Sprite> s_sprites = new("data/sprites", ".svg", Read, unreadable: Missing);
    private static readonly FileLibrary<IReadOnlyList<SpritePart>> s_parts = new("data/sprites", ".svg", SvgParts.Read);
    private static readonly ConcurrentDictionary<string, Sprite?> s_poses = [];
    private static readonly ConcurrentDictionary<string, bool> s_missed = [];

    public static IReadOnlyCollection<string> Names => s_sprites.Names;

    /// <summary>
    /// The sprite of a name, or null when there is no such file. Rulfin.Happy is the picture Rulfin with its part Happy
    /// in place of those beside it.
    /// </summary>
    public static Sprite? Find(string name) =>
        s_sprites.Find(name) ?? (name == Missing.Name ? Missing : s_poses.GetOrAdd(name, FindPose));

    /// <summary>The sprite of a name, or the placeholder with one warning.</summary>
    /// <param name="place">Where data names it.</param>
    public static Sprite Get(string name, string? place = null)
    {
        if (Find(name) is { } sprite)
            return sprite;
        if (s_missed.TryAdd(name, true))
            Log.Warning($"{(place == null ? "" : place + ": ")}There is no sprite {name}.");
        return Missing;
    }

    /// <summary>
    /// The named groups of a figure's picture as sprites of their own, in drawing order; see <see cref="SpritePart"/>.
    /// </summary>
    public static IReadOnlyList<SpritePart> PartsOf(string name) => s_parts.Find(name) ?? [];

    /// <summary>Reads sprites on several threads, so that they are at hand when they are first drawn.</summary>
    public static Task Preload(IEnumerable<string> names) =>
        Task.Run(() => Parallel.ForEach(names, name => Find(name)?.Artwork.Load()));

    /// <summary>Reads a sprite from anywhere, such as downloaded content.</summary>
    public static Sprite Read(string name, string path)
    {
        var header = SvgHeader.Read(path);
        return new Sprite(name, path, header.Size) { Border = header.Border };
    }

    /// <summary>Forgets all files, so that another data folder can be used.</summary>
    public static void Reset()
    {
        s_sprites.Reset();
        s_parts.Reset();
        s_poses.Clear();
        s_missed.Clear();
        RasterStore.Clear();
    }

    private static Sprite? FindPose(string name)
    {
        if (name.Split('.') is not [var figure, var part] || s_sprites.Find(figure) is not { Path: { } path } whole)
            return null;
        var hasPart = File.ReadAllText(path).Contains($"<g id=\"{part}\"");
        return hasPart ? new Sprite(name, whole.Size, new Artwork(path, () => SvgParts.Show(path, part))) : null;
    }
}
