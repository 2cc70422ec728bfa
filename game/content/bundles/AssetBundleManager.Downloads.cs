using Halvix;
using Moonforge.Session;
using Moonforge.Views;

namespace Moonforge.Content;

/// <summary>Fetches packages, a few at a time. One that doesn't come is asked for again, but not for ever.</summary>
public sealed partial class AssetBundleManager
{
    private const int DEFAULT_CONCURRENT_LIMIT = 3;
    private const int LOW_END_CONCURRENT_LIMIT = 2;
    private const int DOWNLOAD_TRIES = 3;
    private const double RETRY_DELAY = 2;
    private const float ALMOST_DONE = 0.99f;

    /// <summary>In the names of packages without which the rules of the game aren't complete.</summary>
    private const string DATA = "data";

    private readonly Queue<AssetBundleRequestEntry> queuedRequestEntries = [];
    private readonly OrderedDictionary<string, AssetBundleRequestEntry> sentRequestEntriesByName = [];
    private readonly OrderedDictionary<string, AssetBundleRequestEntry> successfulRequestEntriesByName = [];
    private readonly Dictionary<string, AssetBundleRequestEntry> failedRequestEntriesByName = [];

    /// <summary>The packages that are open.</summary>
    public List<AssetBundleEntry> loadedAssetBundleEntries { get; } = [];

    private static int concurrentLimit => QualitySettingsHelper.IsLowEndDevice() ? LOW_END_CONCURRENT_LIMIT : DEFAULT_CONCURRENT_LIMIT;

    /// <summary>Whether no content is missing.</summary>
    public bool AreAllBundlesLoaded() =>
        !assetBundlesEnabled || (m_manifest != null && loadedAssetBundleEntries.Count == m_manifest.bundles.Count);

    public bool IsDownloadingBundle(string bundleName) =>
        sentRequestEntriesByName.ContainsKey(bundleName) || queuedRequestEntries.Any(entry => entry.name == bundleName);

    /// <summary>True when the package is on its way from now on.</summary>
    public bool TryDownloadBundle(string bundleName)
    {
        if (IsDownloadingBundle(bundleName) || successfulRequestEntriesByName.ContainsKey(bundleName))
            return false;
        if (!DoesManifestContainBundle(bundleName))
        {
            Log.Error($"Cannot download bundle [{bundleName}]. It's not in the bundle manifest.", this);
            return false;
        }
        queuedRequestEntries.Enqueue(new(bundleName, GetBundleUrl(bundleName), m_manifest!.GetHash(bundleName)));
        return true;
    }

    /// <summary>The packages of a kind and those with data, each with all that it needs.</summary>
    public string[] GetAllDependentBundleNames(string type) => [.. (GetManifestBundleNames() ?? [])
        .Where(name => name.Contains(type, StringComparison.Ordinal) || name.Contains(DATA, StringComparison.Ordinal))
        .SelectMany(name => m_manifest!.bundles[name].dependencies?.Prepend(name) ?? [name])
        .Distinct()];

    /// <summary>From 0 to exactly 1, which it reaches only when everything is there.</summary>
    public float GetDownloadProgress(IReadOnlyCollection<string> bundleNames)
    {
        var done = bundleNames.Count(successfulRequestEntriesByName.ContainsKey);
        if (done == bundleNames.Count)
            return 1;
        var underWay = bundleNames.Sum(name => sentRequestEntriesByName.GetValueOrDefault(name)?.request?.progress ?? 0);
        return Math.Min((done + underWay) / bundleNames.Count, ALMOST_DONE);
    }

    /// <summary>Lasts until everything is there, or can't be had now. Then what has come is open.</summary>
    public IEnumerator<Wait> DownloadBundles(bool dataOnly)
    {
        var names = dataOnly ? GetAllDependentBundleNames(DATA) : GetManifestBundleNames() ?? [];
        if (names.Length == 0)
            yield break;
        ViewManager.instance.SetDownloadProgressActive(true);
        foreach (var name in names)
            TryDownloadBundle(name);
        // What has come is used at a new beginning, and that would take the warning away.
        while (names.Any(IsDownloadingBundle) || m_lowStorageWarning.Exists())
        {
            ViewManager.instance.UpdateDownloadProgress(GetDownloadProgress(names));
            yield return Wait.NextFrame;
        }
        ViewManager.instance.UpdateDownloadProgress(GetDownloadProgress(names));
        loadedAssetBundleEntries.Clear();
        foreach (var entry in successfulRequestEntriesByName.Values)
            loadedAssetBundleEntries.Add(new(entry.name, entry.hash, entry.request!.result));
        PlayFabManager.instance.WritePlayerEvent("player_downloaded_dlc");
        ViewManager.instance.SetDownloadProgressActive(false);
    }

    /// <summary>Opens packages that the device has.</summary>
    private IEnumerator<Wait> LoadBundlesFromCache(string[] bundleNames)
    {
        loadedAssetBundleEntries.Clear();
        foreach (var name in bundleNames)
        {
            var hash = m_manifest!.GetHash(name);
            var request = server!.RequestBundle(GetBundleUrl(name), hash, isContentHash: true);
            yield return Wait.Until(() => request.isDone);
            loadedAssetBundleEntries.Add(new(name, hash, request.result));
        }
    }

    private void UpdateSentRequests()
    {
        foreach (var entry in sentRequestEntriesByName.Values.ToArray())
        {
            if (entry.request == null && Clock.RealTime >= entry.nextTryTime)
                SendRequest(entry);
            else if (entry.request is { isDone: true })
                EndRequest(entry);
        }
        while (sentRequestEntriesByName.Count < concurrentLimit && queuedRequestEntries.TryDequeue(out var next))
        {
            sentRequestEntriesByName[next.name] = next;
            SendRequest(next);
        }
    }

    private void SendRequest(AssetBundleRequestEntry entry)
    {
        if (!server!.IsCached(entry.url, entry.hash))
            WarnOfLowStorage();
        entry.request = server.RequestBundle(entry.url, entry.hash, isContentHash: true);
    }

    private void EndRequest(AssetBundleRequestEntry entry)
    {
        if (entry.request!.succeeded)
        {
            sentRequestEntriesByName.Remove(entry.name);
            successfulRequestEntriesByName[entry.name] = entry;
            return;
        }
        Log.Error($"Download {entry.url} failed with \nError: {entry.request.error?.ErrorMessage}", this);
        entry.request = null;
        entry.nextTryTime = Clock.RealTime + RETRY_DELAY;
        if (++entry.failures < DOWNLOAD_TRIES)
            return;
        sentRequestEntriesByName.Remove(entry.name);
        failedRequestEntriesByName[entry.name] = entry;
    }
}
