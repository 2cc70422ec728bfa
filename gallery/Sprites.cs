using System.Numerics;
using Moonforge.Engine.Assets;

namespace Moonforge.Gallery;

/// <summary>Pictures of the sprites.</summary>
internal static class Sprites
{
    public static void Draw(string name, float width)
    {
        Studio.OpenScene();
        var sheet = new Sheet(new Vector2(width), columns: 1);
        var sprite = SpriteLibrary.Get(name);
        sheet.Add(name, sprite.Size * width / sprite.Size.X).Sprite = sprite;
        sheet.Save(name);
    }

    public static void DrawSheet(string filter)
    {
        Studio.OpenScene();
        var sheet = new Sheet(new Vector2(200), columns: 8);
        foreach (var sprite in SpriteLibrary.Names.Select(name => SpriteLibrary.Get(name)))
        {
            // The path, so that a folder's name picks all that it holds.
            if (sprite.Path?.Contains(filter, StringComparison.OrdinalIgnoreCase) == true)
                sheet.Add(sprite.Name, sprite.Size).Sprite = sprite;
        }
        sheet.Save("sprites" + filter);
    }
}
