using Moonforge.Engine.Assets;
using Moonforge.Engine.Logging;
using Moonforge.Engine.Templates;

namespace Moonforge.Engine.Animation;

/// <summary>The state tables below <c>data/animations</c>, found by the bare name of their file.</summary>
public static class AnimationLibrary
{
    private static readonly Lock s_lock = new();
    private static readonly Dictionary<string, AnimatorTable?> s_tables = [];
    private static Dictionary<string, string>? s_files;

    public static IReadOnlyCollection<string> Names
    {
        get
        {
            lock (s_lock)
                return Files.Keys;
        }
    }

    private static Dictionary<string, string> Files =>
        s_files ??= DataFolder.Files("data/animations", ".xml").ToDictionary(path => Path.GetFileNameWithoutExtension(path));

    /// <summary>The table of a name, or null when there is no such file. What is wrong in a file is logged.</summary>
    public static AnimatorTable? Find(string name)
    {
        // Templates are loaded on another thread while the game runs.
        lock (s_lock)
        {
            if (!s_tables.TryGetValue(name, out var table) && Files.TryGetValue(name, out var path))
                s_tables[name] = table = Read(name, File.ReadAllText(path), Path.GetRelativePath(DataFolder.Root, path));
            return table;
        }
    }

    /// <summary>Makes a table from a text; the file is named in errors.</summary>
    public static AnimatorTable? Read(string name, string text, string file)
    {
        try
        {
            var reader = new AnimatorTableReader(TemplateReader.Read(new StringReader(text), file), name);
            foreach (var error in reader.Errors)
                Log.Error(error.Message);
            return reader.Table;
        }
        catch (TemplateException error)
        {
            Log.Error(error.Message);
            return null;
        }
    }

    /// <summary>Forgets all tables, so that changed files are read again.</summary>
    public static void Reset()
    {
        lock (s_lock)
        {
            s_files = null;
            s_tables.Clear();
        }
    }
}
