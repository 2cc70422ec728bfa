using Moonforge.Engine.Animation;
using Moonforge.Engine.Audio;
using Moonforge.Engine.Templates;

namespace Moonforge.Engine.Assets;

/// <summary>The files that the program ships. Names from data can't lead out of their folder.</summary>
public static class DataFolder
{
    /// <summary>The folder that holds <c>data</c>. What was read from another one is forgotten.</summary>
    public static string Root
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            SpriteLibrary.Reset();
            AnimationLibrary.Reset();
            SoundLibrary.Reset();
            TemplateLibrary.Reset();
        }
    } = AppContext.BaseDirectory;

    /// <summary>The full path of a file named in data, or null when the name is rooted or climbs out.</summary>
    public static string? Resolve(string name)
    {
        if (Path.IsPathRooted(name) || name.Split('/', '\\').Contains(".."))
            return null;
        return Path.Combine(Root, name);
    }

    /// <summary>A file's path as people know it: seen from the root.</summary>
    public static string NameOf(string path) => Path.GetRelativePath(Root, path);

    /// <summary>The files below a folder such as "data/sprites" with an ending such as ".svg", in a fixed order.</summary>
    public static IReadOnlyList<string> Files(string folder, string ending)
    {
        var path = Resolve(folder);
        if (path == null || !Directory.Exists(path))
            return [];
        var files = Directory.GetFiles(path, "*" + ending, SearchOption.AllDirectories);
        Array.Sort(files, StringComparer.Ordinal);
        return files;
    }
}
