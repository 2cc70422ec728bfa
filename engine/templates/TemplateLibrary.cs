using Moonforge.Engine.Assets;
using Moonforge.Engine.Logging;
using Moonforge.Engine.Scene;

namespace Moonforge.Engine.Templates;

/// <summary>
/// The templates below <c>data/templates</c>, found by the bare name of their file and loaded on first use, or all at
/// once on another thread.
/// </summary>
public static class TemplateLibrary
{
    private static readonly Lock s_lock = new();
    private static readonly FileLibrary<DataNode> s_files = new("data/templates", ".xml", (_, path) => ReadFile(path));
    private static readonly Dictionary<string, SceneObject> s_templates = [];
    private static readonly HashSet<string> s_told = [];

    public static IReadOnlyCollection<string> Names => s_files.Names;

    /// <summary>The template of a name, or null when there is no such file. What is wrong in a file is logged.</summary>
    public static SceneObject? Find(string name)
    {
        lock (s_lock)
        {
            if (!s_templates.TryGetValue(name, out var template) && ElementsOf(name) is { } root)
                template = Build(root, name, isFile: true);
            return template;
        }
    }

    /// <summary>Makes a template from a text that is no file of the program, such as one of downloaded content.</summary>
    public static SceneObject? Read(string name, string text)
    {
        try
        {
            lock (s_lock)
                return Build(DataNodeReader.Read(new StringReader(text), name), name, isFile: false);
        }
        catch (FileException failure)
        {
            Log.Error(failure.Message);
            return null;
        }
    }

    /// <summary>Loads everything. Whoever needs a template meanwhile waits for one file at most.</summary>
    public static void LoadAll()
    {
        foreach (var name in Names)
            Find(name);
    }

    /// <summary>Forgets all templates, so that changed files are read again.</summary>
    public static void Reset()
    {
        lock (s_lock)
        {
            s_files.Reset();
            s_templates.Clear();
            s_told.Clear();
        }
    }

    /// <summary>The top element of a template's file, for those that include it.</summary>
    internal static DataNode? ElementsOf(string name) => s_files.Find(name);

    private static SceneObject Build(DataNode root, string name, bool isFile)
    {
        var builder = new TemplateBuilder(root, name);
        // Templates can hold each other in a circle, so this one has to be known before it looks for others.
        if (isFile)
            s_templates[name] = builder.Template;
        builder.FindTemplates();
        foreach (var error in builder.Errors)
        {
            // Every template that includes a wrong one finds the same.
            if (s_told.Add(error))
                Log.Error(error);
        }
        return builder.Template;
    }

    private static DataNode ReadFile(string path)
    {
        using var text = File.OpenText(path);
        return DataNodeReader.Read(text, DataFolder.NameOf(path));
    }
}
