using Moonforge.Engine.Assets;
using Moonforge.Engine.Logging;

namespace Moonforge.Engine.Animation;

/// <summary>The state tables below <c>data/animations</c>, found by the bare name of their file.</summary>
public static class AnimationLibrary
{
    private static readonly FileLibrary<AnimatorTable> s_tables = new(
        "data/animations", ".xml", (name, path) => Read(name, File.ReadAllText(path), DataFolder.NameOf(path)));

    public static IReadOnlyCollection<string> Names => s_tables.Names;

    /// <summary>The table of a name, or null when there is no such file. What is wrong in a file is logged.</summary>
    public static AnimatorTable? Find(string name) => s_tables.Find(name);

    /// <summary>Makes a table from a text; the file is named in errors.</summary>
    public static AnimatorTable? Read(string name, string text, string file)
    {
        var reader = new AnimatorTableReader(DataNodeReader.Read(new StringReader(text), file), name);
        foreach (var error in reader.Errors)
            Log.Error(error);
        return reader.Table;
    }

    /// <summary>Forgets all tables, so that changed files are read again.</summary>
    public static void Reset() => s_tables.Reset();
}
