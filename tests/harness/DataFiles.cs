using System.Text.RegularExpressions;
using Moonforge.Engine.Assets;
using Newtonsoft.Json.Linq;

namespace Moonforge.Tests.Harness;

/// <summary>A data folder of a test's own, in place of the shipped one.</summary>
internal sealed partial class DataFiles : IDisposable
{
    public DataFiles() => DataFolder.Root = Root;

    public string Root { get; } = Directory.CreateTempSubdirectory("data").FullName;

    /// <summary>Writes a file, named by its path below the root: "data/config/UserConfig.json".</summary>
    public void Write(string path, string text)
    {
        var file = Path.Combine(Root, path);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
    }

    /// <summary>Device quality too: it is worked out once for the whole program.</summary>
    public void TakeShippedSettings()
    {
        foreach (var folder in new[] { "data/config", "data/quality" })
        {
            foreach (var file in Directory.GetFiles(Path.Combine(AppContext.BaseDirectory, folder), "*.json", SearchOption.AllDirectories))
                Write(Path.GetRelativePath(AppContext.BaseDirectory, file), File.ReadAllText(file));
        }
    }

    /// <summary>
    /// Puts another value into a settings file: "prestige/Craters", "[Kiln Row].prestige", "4". Entries of a list go by name,
    /// or by number where they have none.
    /// </summary>
    public void ChangeSetting(string file, string path, string value)
    {
        var table = JToken.Parse(File.ReadAllText(Path.Combine(Root, $"data/config/{file}.json")));
        var query = NameRegex().Replace(path, "[?(@.name == '$1')]");
        table.SelectToken(query, errorWhenNoMatch: true)!.Replace(JToken.Parse(value));
        Write($"data/config/{file}.json", table.ToString());
    }

    public void Dispose()
    {
        DataFolder.Root = AppContext.BaseDirectory;
        Directory.Delete(Root, recursive: true);
    }

    [GeneratedRegex(@"\[(\p{L}[^\]]*)\]")]
    private static partial Regex NameRegex();
}
