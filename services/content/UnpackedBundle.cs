using System.Xml;
using Moonforge.Content;
using Moonforge.Engine.Assets;
using Moonforge.Engine.Logging;
using Moonforge.Engine.Scene;
using Moonforge.Engine.Templates;

namespace Moonforge.Services;

/// <summary>A package of content as files in a folder: settings, texts, templates and sprites.</summary>
internal sealed class UnpackedBundle(string folder) : AssetBundle
{
    /// <summary>In the order in which they are tried when any kind will do.</summary>
    private static readonly (Type Type, string[] Endings)[] s_kinds =
        [(typeof(Sprite), [".svg"]), (typeof(TextAsset), [".json", ".csv", ".txt"]), (typeof(SceneObject), [".xml"])];

    private readonly string[] _files = [.. Directory.GetFiles(folder).Order(StringComparer.Ordinal)];
    private readonly Dictionary<string, object?> _assets = [];

    public override IReadOnlyList<string> GetAllAssetNames() => [.. _files.Select(file => Path.GetFileName(file))];

    public override object? LoadAsset(string assetKey, Type? assetType)
    {
        var file = s_kinds.Where(kind => assetType == null || assetType == kind.Type)
            .SelectMany(kind => _files.Where(file => kind.Endings.Contains(Path.GetExtension(file)) && AssetManager.GetAssetName(file) == assetKey))
            .FirstOrDefault();
        if (file == null)
            return null;
        if (!_assets.TryGetValue(file, out var asset))
            _assets[file] = asset = Load(file);
        return asset;
    }

    private static object? Load(string file)
    {
        var name = Path.GetFileNameWithoutExtension(file);
        return Path.GetExtension(file) switch
        {
            ".svg" => ReadSprite(name, file),
            ".xml" => TemplateLibrary.Read(name, File.ReadAllText(file)),
            _ => new TextAsset(name, File.ReadAllBytes(file)),
        };
    }

    private static Sprite? ReadSprite(string name, string file)
    {
        try
        {
            return SpriteLibrary.Read(name, file);
        }
        catch (Exception failure) when (failure is FormatException or XmlException)
        {
            Log.Error($"{name}: {failure.Message}");
            return null;
        }
    }
}
