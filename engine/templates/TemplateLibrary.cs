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
    private const string Folder = "data/templates";

    private static readonly Lock s_lock = new();
    private static readonly Dictionary<string, TemplateNode?> s_elements = [];
    private static readonly Dictionary<string, SceneObject?> s_templates = [];
    private static readonly HashSet<string> s_told = [];
    private static Dictionary<string, string>? s_files;

    public static IReadOnlyCollection<string> Names
    {
        get
        {
            lock (s_lock)
                return Files.Keys;
        }
    }

    private static Dictionary<string, string> Files => s_files ??= FindFiles();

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
        lock (s_lock)
            return ReadElements(name, new StringReader(text)) is { } root ? Build(root, name, isFile: false) : null;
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
            s_files = null;
            s_elements.Clear();
            s_templates.Clear();
            s_told.Clear();
        }
    }

    /// <summary>The top element of a template's file, for those that include it.</summary>
    internal static TemplateNode? ElementsOf(string name)
    {
        if (s_elements.TryGetValue(name, out var root) || !Files.TryGetValue(name, out var path))
            return root;
        using var text = File.OpenText(path);
        return s_elements[name] = ReadElements(Path.GetRelativePath(DataFolder.Root, path), text);
    }

    private static SceneObject Build(TemplateNode root, string name, bool isFile)
    {
        var builder = new TemplateBuilder(root, name);
        // Templates can hold each other in a circle, so this one has to be known before it looks for others.
        if (isFile)
            s_templates[name] = builder.Template;
        builder.FindTemplates();
        foreach (var error in builder.Errors)
        {
            // Every template that includes a wrong one finds the same.
            if (s_told.Add(error.Message))
                Log.Error(error.Message);
        }
        return builder.Template;
    }

    private static TemplateNode? ReadElements(string file, TextReader text)
    {
        try
        {
            return TemplateReader.Read(text, file);
        }
        catch (TemplateException error)
        {
            Log.Error(error.Message);
            return null;
        }
    }

    private static Dictionary<string, string> FindFiles()
    {
        var files = new Dictionary<string, string>();
        foreach (var path in DataFolder.Files(Folder, ".xml"))
        {
            if (!files.TryAdd(Path.GetFileNameWithoutExtension(path), path))
                Log.Error($"There are two templates of one name: {path}.");
        }
        return files;
    }
}
