using Moonforge.Core;
using Moonforge.Session;

namespace Moonforge.Content;

/// <summary>Holds the packages of downloaded content. Downloads are switched off in this build, so it holds none.</summary>
public sealed class AssetBundleManager : BaseManager<AssetBundleManager>
{
    private const string DLC_GATE = "DLC_Gate";

    public bool assetBundlesEnabled { get; set; }

    public List<AssetBundleEntry> loadedAssetBundleEntries { get; } = [];

    /// <summary>The version of the content that was loaded last; none before the first.</summary>
    public string? cachedDLCVersion => null;

    public bool IsNewDLCVersionAvailable() => false;

    public int GetDLCGateCounter() => UserManager.instance.GetCounter(DLC_GATE, GameMode.Default);

    public void SetDLCGateCounter(int value) => UserManager.instance.SetCounter(DLC_GATE, value, GameMode.Default);

    /// <summary>Whether no content is missing.</summary>
    public bool AreAllBundlesLoaded() => !assetBundlesEnabled;

    public object? LoadAsset(string bundleName, string assetKey, Type? assetType) =>
        loadedAssetBundleEntries.Find(entry => entry.name == bundleName)?.bundle?.LoadAsset(assetKey, assetType);

    protected override void OnCreated() => SetDontDestroyOnLoad();
}
