using System.Globalization;
using Halvix;
using Moonforge.Core;
using Moonforge.Session;

namespace Moonforge.Content;

/// <summary>
/// Which version of the content is wanted, and which one the device has. A version is the name of its folder at the server,
/// and ends in the time when it was made.
/// </summary>
public sealed partial class AssetBundleManager
{
    private const string ISO8601_BASIC_DATE_TIME_FORMAT = "yyyyMMdd'T'HHmmss'Z'";

    private string cachedRootUrl = "";
    private string cachedManifestUrl = "";
    private int cachedManifestVersion;
    private string cachedClientVersion = "";

    /// <summary>The version in use; none before the first.</summary>
    public string? cachedDLCVersion { get; private set; }

    private static string platform => PlatformUtil.GetBuildPlatform().ToString();

    private static string versionKey => $"DLC_{platform}_{SystemInfoHelper.bundleVersion.Replace('.', '_')}";

    /// <summary>The version that the backend names for this build, or for all; null when it can't be asked.</summary>
    public string? GetPlayFabTitleDataDLCVersion()
    {
        if (GetTitleData() is not { } titleData)
            return null;
        return titleData.GetValueOrDefault(versionKey) is { Length: > 0 } version ? version : titleData.GetValueOrDefault($"DLC_{platform}_Default");
    }

    /// <summary>What names no time can't be fetched, and is nothing to restart for.</summary>
    public bool IsNewDLCVersionAvailable() => assetBundlesEnabled
        && GetPlayFabTitleDataDLCVersion() is { Length: > 0 } version && version != cachedDLCVersion && TryGetManifestVersion(version, out _);

    /// <summary>Another build of the game asks the server again, even if it needs the same content.</summary>
    public bool CanLoadBundlesFromCache() => cachedClientVersion == SystemInfoHelper.bundleVersion
        && cachedDLCVersion is { Length: > 0 } && cachedManifestUrl != "" && cachedRootUrl != "" && loadedAssetBundleEntries.Count == 0;

    public void LoadCacheFieldsFromPlayerPrefs()
    {
        cachedManifestUrl = PlayerPrefsHelper.GetString("ManifestUrl");
        cachedRootUrl = PlayerPrefsHelper.GetString("CachedRootUrl");
        cachedDLCVersion = PlayerPrefsHelper.GetString("DLCVersion");
        cachedManifestVersion = PlayerPrefsHelper.GetInt("ManifestVersion");
        cachedClientVersion = PlayerPrefsHelper.GetString("LastCachedClientVersion");
    }

    public void SaveCacheFieldsToPlayerPrefs()
    {
        PlayerPrefsHelper.SetString("ManifestUrl", cachedManifestUrl);
        PlayerPrefsHelper.SetString("CachedRootUrl", cachedRootUrl);
        PlayerPrefsHelper.SetString("DLCVersion", cachedDLCVersion ?? "");
        PlayerPrefsHelper.SetInt("ManifestVersion", cachedManifestVersion);
        PlayerPrefsHelper.SetString("LastCachedClientVersion", cachedClientVersion = SystemInfoHelper.bundleVersion, saveImmediately: true);
    }

    private static Dictionary<string, string>? GetTitleData()
    {
        var backend = PlayFabManager.instance;
        return backend.IsEnabled() && !backend.isGetTitleDataRequestPending ? backend.titleData : null;
    }

    /// <summary>Whether a version says when it was made.</summary>
    private static bool TryGetManifestVersion(string version, out int timestamp)
    {
        var isTime = DateTime.TryParseExact(
            version.Split('_')[^1], ISO8601_BASIC_DATE_TIME_FORMAT, CultureInfo.InvariantCulture,
            DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal, out var time);
        timestamp = isTime ? TimeUtil.ToUnixTimestamp(time) : 0;
        return isTime;
    }
}
