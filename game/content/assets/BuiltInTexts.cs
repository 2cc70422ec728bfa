using Moonforge.Engine.Assets;

namespace Moonforge.Content;

/// <summary>
/// The text files that come with the program, named without their ending: by their path ("data/config/environment"),
/// or, for the text tables, by their bare name.
/// </summary>
public static class BuiltInTexts
{
    private const string TABLES = "data/texts/";
    private static readonly string[] s_endings = [".json", ".csv", ".txt"];

    public static TextAsset? Load(string name)
    {
        foreach (var place in new[] { name, TABLES + name })
        {
            foreach (var ending in s_endings)
            {
                var path = DataFolder.Resolve(place + ending);
                if (path != null && File.Exists(path))
                    return new TextAsset(Path.GetFileName(name), File.ReadAllBytes(path));
            }
        }
        return null;
    }
}
