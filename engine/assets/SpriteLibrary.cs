using System.Numerics;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Logging;

namespace Moonforge.Engine.Assets;

/// <summary>The sprites below <c>data/sprites</c>, found by the bare name of their file.</summary>
public static class SpriteLibrary
{
    private static readonly Dictionary<string, Sprite?> s_sprites = [];
    private static readonly Dictionary<string, IReadOnlyList<SpritePart>> s_parts = [];
    private static readonly HashSet<string> s_missed = [];
    private static Dictionary<string, string>? s_paths;

    /// <summary>Shown for whatever isn't there.</summary>
    public static Sprite Missing { get; } = new("Missing", new Vector2(64), Artwork.Placeholder);

    /// <summary>All names, in order.</summary>
    public static IReadOnlyCollection<string> Names => Paths.Keys;

    private static Dictionary<string, string> Paths => s_paths ??= ListFiles();

    /// <summary>
    /// The sprite of a name, or null when there is no such file. Rulfin.Happy is the picture Rulfin with its part Happy
    /// in place of those beside it.
    /// </summary>
    public static Sprite? Find(string name)
    {
        // Templates are loaded on another thread while the game draws.
        lock (s_sprites)
        {
            if (!s_sprites.TryGetValue(name, out var sprite))
                s_sprites[name] = sprite = Paths.TryGetValue(name, out var path) ? Open(name, path) : name == Missing.Name ? Missing : FindPose(name);
            return sprite;
        }
    }

    /// <summary>The sprite of a name, or the placeholder with one warning.</summary>
    public static Sprite Get(string name)
    {
        if (Find(name) is { } sprite)
            return sprite;
        if (s_missed.Add(name))
            Log.Warning($"There is no sprite {name}.");
        return Missing;
    }

    /// <summary>
    /// The named groups of a figure's picture as sprites of their own, in drawing order; see <see cref="SpritePart"/>.
    /// </summary>
    public static IReadOnlyList<SpritePart> PartsOf(string name)
    {
        // Takes long, so others can still look for sprites meanwhile.
        lock (s_parts)
        {
            if (!s_parts.TryGetValue(name, out var parts))
                s_parts[name] = parts = Get(name).Path is { } path ? ReadParts(name, path) : [];
            return parts;
        }
    }

    /// <summary>Reads sprites on several threads, so that they are at hand when they are first drawn.</summary>
    public static Task Preload(IEnumerable<string> names)
    {
        var sprites = names.Select(Find).OfType<Sprite>().ToList();
        return Task.Run(() => Parallel.ForEach(sprites, sprite => sprite.Artwork.Load()));
    }

    /// <summary>Forgets all files, so that another data folder can be used.</summary>
    public static void Reset()
    {
        s_paths = null;
        s_sprites.Clear();
        s_parts.Clear();
        s_missed.Clear();
        RasterStore.Clear();
    }

    private static IReadOnlyList<SpritePart> ReadParts(string name, string path)
    {
        try
        {
            return SvgParts.Read(name, path);
        }
        catch (Exception failure)
        {
            Log.Error(SvgHeader.Describe(failure, path));
            return [];
        }
    }

    private static Sprite? FindPose(string name)
    {
        if (name.Split('.') is not [var figure, var part] || Find(figure) is not { Path: { } path } whole)
            return null;
        var hasPart = File.ReadAllText(path).Contains($"<g id=\"{part}\"");
        return hasPart ? new Sprite(name, whole.Size, new Artwork(path, () => SvgParts.Show(path, part))) : null;
    }

    private static Sprite? Open(string name, string path)
    {
        try
        {
            var header = SvgHeader.Read(path);
            return new Sprite(name, path, header.Size) { Border = header.Border };
        }
        catch (Exception failure)
        {
            Log.Error(SvgHeader.Describe(failure, path));
            return Missing;
        }
    }

    private static Dictionary<string, string> ListFiles()
    {
        var paths = new Dictionary<string, string>();
        foreach (var path in DataFolder.Files("data/sprites", ".svg"))
        {
            var name = Path.GetFileNameWithoutExtension(path);
            if (!paths.TryAdd(name, path))
                Log.Warning($"Two sprites are called {name}: {paths[name]}, {path}.");
        }
        return paths;
    }
}
