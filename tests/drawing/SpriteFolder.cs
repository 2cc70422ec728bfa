using Moonforge.Engine.Assets;

namespace Moonforge.Tests.Drawing;

/// <summary>A data folder of its own, with the sprites that a test writes.</summary>
internal sealed class SpriteFolder : IDisposable
{
    private readonly string _before = DataFolder.Root;

    public SpriteFolder()
    {
        Root = Directory.CreateTempSubdirectory("sprites").FullName;
        Directory.CreateDirectory(Path.Combine(Root, "data/sprites"));
        Use(Root);
    }

    public string Root { get; }

    /// <summary>Writes a picture; a text without a root element gets one of 100 by 100 units.</summary>
    public void Add(string name, string svg)
    {
        if (!svg.StartsWith("<svg"))
            svg = $"""<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 100 100">{svg}</svg>""";
        File.WriteAllText(Path.Combine(Root, "data/sprites", name + ".svg"), svg);
    }

    public void Dispose()
    {
        Use(_before);
        Directory.Delete(Root, recursive: true);
    }

    private static void Use(string root)
    {
        DataFolder.Root = root;
        SpriteLibrary.Reset();
    }
}
