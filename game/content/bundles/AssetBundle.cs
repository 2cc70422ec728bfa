namespace Moonforge.Content;

/// <summary>A package of downloaded assets: data only, never code.</summary>
public abstract class AssetBundle
{
    /// <summary>The paths of the assets, as the content's authors named them.</summary>
    public abstract IReadOnlyList<string> GetAllAssetNames();

    /// <summary>The asset of a key, or null when there is none of that kind.</summary>
    public abstract object? LoadAsset(string assetKey, Type? assetType);
}
