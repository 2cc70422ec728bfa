using System.Numerics;

namespace Moonforge.Engine.Assets;

/// <summary>The sprites below <c>data/sprites</c>, found by the bare name of their file.</summary>
public static class SpriteLibrary
{
    private static Dictionary<string, Sprite>? s_sprites;

    /// <summary>The sprite of a name, or null when there is no such file.</summary>
    public static Sprite? Find(string name)
    {
        s_sprites ??= DataFolder.Files("data/sprites", ".svg").ToDictionary(
            path => Path.GetFileNameWithoutExtension(path),
            path => new Sprite(Path.GetFileNameWithoutExtension(path), path, new Vector2(256)));
        return s_sprites.GetValueOrDefault(name);
    }
}
