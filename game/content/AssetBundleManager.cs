using Moonforge.Core;

namespace Moonforge.Content;

/// <summary>Holds the packages of downloaded content. Downloads are switched off in this build, so it holds none.</summary>
public sealed class AssetBundleManager : BaseManager<AssetBundleManager>
{
    public bool assetBundlesEnabled { get; set; }

    public List<AssetBundleEntry> loadedAssetBundleEntries { get; } = [];

    /// <summary>Whether no content is missing.</summary>
    public bool AreAllBundlesLoaded() => !assetBundlesEnabled;

    public object? LoadAsset(string bundleName, string assetKey, Type? assetType) =>
        loadedAssetBundleEntries.Find(entry => entry.name == bundleName)?.bundle?.LoadAsset(assetKey, assetType);

    protected override void OnCreated() => SetDontDestroyOnLoad();
}
