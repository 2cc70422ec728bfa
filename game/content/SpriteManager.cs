using Moonforge.Core;

namespace Moonforge.Content;

/// <summary>Finds the sprites of everything on screen by a key of the "Sprites" table.</summary>
public sealed class SpriteManager : BaseManager<SpriteManager>
{
    private readonly KeyTable m_spriteNamesByKey = new("Sprite", file: "sprites", row: "sprite");

    public void LoadCSV(TextAsset asset) => m_spriteNamesByKey.Load(asset);
}
