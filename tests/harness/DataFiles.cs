using Moonforge.Engine.Assets;
using Moonforge.Engine.Templates;

namespace Moonforge.Tests.Harness;

/// <summary>A data folder of a test's own, in place of the shipped one.</summary>
internal sealed class DataFiles : IDisposable
{
    private readonly string _root = Directory.CreateTempSubdirectory("data").FullName;

    public DataFiles()
    {
        DataFolder.Root = _root;
        TemplateLibrary.Reset();
    }

    /// <summary>Writes a file, named by its path below the root: "data/config/UserConfig.json".</summary>
    public void Write(string path, string text)
    {
        var file = Path.Combine(_root, path);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
    }

    public void TakeShippedSettings()
    {
        foreach (var file in Directory.GetFiles(Path.Combine(AppContext.BaseDirectory, "data/config"), "*.json"))
            Write("data/config/" + Path.GetFileName(file), File.ReadAllText(file));
    }

    public void Dispose()
    {
        DataFolder.Root = AppContext.BaseDirectory;
        Directory.Delete(_root, recursive: true);
    }
}
