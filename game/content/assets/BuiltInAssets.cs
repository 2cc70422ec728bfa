using Moonforge.Engine.Assets;
using Moonforge.Engine.Templates;

namespace Moonforge.Content;

/// <summary>What comes with the program, found by name and kind.</summary>
public static class BuiltInAssets
{
    /// <summary>The asset, or null when there is none of that name. No kind asks for any.</summary>
    public static object? Load(string name, Type? assetType)
    {
        var any = assetType == null;
        object? asset = null;
        if (any || assetType == typeof(Sprite))
            asset ??= SpriteLibrary.Find(Path.GetFileName(name));
        if (any || assetType == typeof(TextAsset))
            asset ??= BuiltInTexts.Load(name);
        if (any || assetType == typeof(SceneObject))
            asset ??= TemplateLibrary.Find(Path.GetFileName(name));
        return asset;
    }
}
