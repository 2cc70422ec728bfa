using Moonforge.Core;
using Moonforge.Platform;

namespace Moonforge.Content;

/// <summary>
/// Keeps the downloaded content up to date: each start opens what the device has, and asks whether there is something newer.
/// That is fetched behind the loading picture, and the game begins anew with it. The manager outlives that restart.
/// </summary>
public sealed partial class AssetBundleManager : BaseManager<AssetBundleManager>
{
    /// <summary>Where content comes from; the program sets it before the scene starts.</summary>
    public static IContentServer? server { get; set; }

    public bool initializing { get; private set; }

    public bool initialized { get; private set; }

    /// <summary>Whether there is downloaded content at all.</summary>
    public bool assetBundlesEnabled { get; set; }

    /// <summary>Opens the content that the device has, if all of it is there.</summary>
    public IEnumerator<Wait> PreInitialize()
    {
        assetBundlesEnabled = server != null && GetSetting("EnableAssetBundles");
        if (!assetBundlesEnabled)
            yield break;
        LoadCacheFieldsFromPlayerPrefs();
        if (!CanLoadBundlesFromCache() || !server!.IsCached(cachedManifestUrl, (UInt128)cachedManifestVersion))
            yield break;
        yield return StartSteps(OpenManifest(cachedManifestUrl));
        if (m_manifest is { } manifest && manifest.bundles.Keys.All(name => server.IsCached($"{cachedRootUrl}/{name}", manifest.GetHash(name))))
            yield return StartSteps(LoadBundlesFromCache([.. manifest.bundles.Keys]));
    }

    public IEnumerator<Wait> Initialize()
    {
        if (initializing || initialized)
        {
            yield return Wait.NextFrame;
            yield break;
        }
        initializing = true;
        if (assetBundlesEnabled)
            yield return StartSteps(CheckManifest());
        initializing = false;
        initialized = true;
        yield return Wait.NextFrame;
    }

    /// <summary>A start that is cut off leaves the question to the next one.</summary>
    public void CancelInitialize()
    {
        if (!initializing)
            return;
        StopSteps();
        initializing = false;
    }

    /// <summary>Lets the next start ask for newer content.</summary>
    public IEnumerator<Wait> Reset()
    {
        yield return StartSteps(PrepareForUpdate());
        initializing = initialized = false;
        yield return Wait.NextFrame;
    }

    /// <summary>Makes room for another version.</summary>
    public IEnumerator<Wait> PrepareForUpdate()
    {
        successfulRequestEntriesByName.Clear();
        loadedAssetBundleEntries.Clear();
        yield return Wait.NextFrame;
        m_manifest = null;
        yield return Wait.NextFrame;
    }

    public object? LoadAsset(string bundleName, string assetKey, Type? assetType) =>
        loadedAssetBundleEntries.Find(entry => entry.name == bundleName)?.bundle?.LoadAsset(assetKey, assetType);

    protected override void OnCreated() => SetDontDestroyOnLoad();

    protected override void OnUpdate()
    {
        if (assetBundlesEnabled && m_manifest != null)
            UpdateSentRequests();
    }

    private static bool GetSetting(string key) => EnvironmentManager.instance.GetConfigValue(key)?.ToObject<bool>() == true;

    private void LogError(string error)
    {
        Log.Error(error, this);
        AnalyticsHelper.TrackErrorEvent("dlc", error);
    }
}
