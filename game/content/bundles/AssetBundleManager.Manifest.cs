/*
 * Brings the device to the wanted content version. CheckManifest finds that version, ends if it is
 * already in use, and otherwise sets the cached root from which the manifest's and the packages'
 * addresses are built. FetchManifest then fills m_manifest through OpenManifest, and Update asks
 * the player if configured, downloads the packages and restarts the game. The steps share
 * m_manifest: if it is null after fetching, CheckManifest stops before Update.
 */
using Moonforge.Core;
using Moonforge.Engine.Window;
using Moonforge.Session;
using Moonforge.Views;

namespace Moonforge.Content;

/// <summary>The way to newer content: what it consists of, whether the player agrees, the packages, and a new beginning.</summary>
public sealed partial class AssetBundleManager
{
    private const int MANIFEST_TRIES = 3;

    /// <summary>The ending of the file that has the manifest.</summary>
    private const string FILE_EXTENSION = ".zip";

    private AssetBundleManifest? m_manifest;
    /// <summary>
    /// Set on every read, even a good one, so it means something only while m_manifest is null.
    /// </summary>
    private string? m_manifestError;

    /// <summary>
    /// With root R, version V and platform P, cachedRootUrl is R/V/P, so the manifest lies at
    /// R/V/P/P.zip and a package B at R/V/P/B.
    /// </summary>
    public string GetManifestUrl() => $"{cachedRootUrl}/{platform}{FILE_EXTENSION}";

    public string GetBundleUrl(string bundleName) => $"{cachedRootUrl}/{bundleName}";

    public bool IsManifestLoaded() => m_manifest != null;

    /// <summary>
    /// Null without a manifest, which callers have to handle; otherwise a new array of the names.
    /// </summary>
    public string[]? GetManifestBundleNames()
    {
        if (m_manifest == null)
            Log.Warning("Manifest is not loaded.", this);
        return m_manifest?.bundles.Keys.ToArray();
    }

    /// <summary>
    /// False without a manifest, so TryDownloadBundle can rely on m_manifest once this is true.
    /// </summary>
    public bool DoesManifestContainBundle(string bundleName) => m_manifest?.bundles.ContainsKey(bundleName) == true;

    /// <summary>Ends at once while the content in use is the wanted one.</summary>
    public IEnumerator<Wait> CheckManifest()
    {
        var root = EnvironmentManager.instance.GetConfigValue("downloadUrls")?[platform]?.ToString() ?? "";
        var version = GetPlayFabTitleDataDLCVersion();
        // A version in the title data takes precedence. The server's file is asked only when there
        // is none and DisableAutoDLC is off.
        if (string.IsNullOrEmpty(version) && !GetSetting("DisableAutoDLC"))
        {
            var request = server!.RequestText($"{root}/versions/{platform}_current.info");
            yield return Wait.Until(() => request.isDone);
            version = request.result?.Trim();
            if (request.error != null)
                LogError($"Error requesting current DLC version; {request.error.ErrorMessage}");
        }
        if (string.IsNullOrEmpty(version))
        {
            yield return StartSteps(TellThatContentIsMissing());
            yield break;
        }
        // The same version alone isn't enough: with no package open, the steps go on to the
        // manifest.
        if (version == cachedDLCVersion && loadedAssetBundleEntries.Count > 0)
            yield break;
        if (!TryGetManifestVersion(version, out var timestamp))
        {
            LogError($"DLCPinError: {version} doesn't end in a time.");
            yield break;
        }
        // Nobody touches the screen meanwhile, and a device that sleeps fetches nothing.
        ScreenSaver.Allow(false);
        try
        {
            // Runs while the cached fields still name the previous content. They have to change
            // before FetchManifest, which builds its address from cachedRootUrl.
            yield return StartSteps(PrepareForUpdate());
            (cachedDLCVersion, cachedManifestVersion, cachedRootUrl) = (version, timestamp, $"{root}/{version}/{platform}");
            yield return StartSteps(FetchManifest());
            if (m_manifest != null)
                yield return StartSteps(Update());
        }
        finally
        {
            ScreenSaver.Allow(true);
        }
    }

    private IEnumerator<Wait> Update()
    {
        cachedManifestUrl = GetManifestUrl();
        SaveCacheFieldsToPlayerPrefs();
        // Newcomers are not kept waiting: they get what the rules need, and the rest next time.
        var isNewcomer = PlayFabManager.instance.newlyCreated;
        // A missing PromptDLCSize counts as no, and the download then begins without a question.
        if (!isNewcomer && EnvironmentManager.instance.GetConfigValue(platform)?["PromptDLCSize"]?.ToObject<bool>() == true)
            yield return StartSteps(PromptForDownload());
        yield return StartSteps(DownloadBundles(dataOnly: isNewcomer));
        GameManager.InterruptStart();
        yield return GameManager.instance.StartSteps(GameManager.instance.HardRestart());
    }

    private IEnumerator<Wait> FetchManifest()
    {
        var texts = LocalizationManager.instance;
        // Three tries, with retries going 2, 1, 0. The first two failures are only logged; the
        // last one also shows the dialog. The delay follows each failure, the last included, and
        // the caller learns of the outcome from m_manifest.
        for (var retries = MANIFEST_TRIES - 1; retries >= 0; retries--)
        {
            yield return StartSteps(OpenManifest(GetManifestUrl()));
            if (m_manifest != null)
                yield break;
            var error = retries > 0
                ? $"{nameof(AssetBundleManager)} WWW Error ({GetManifestUrl()}): {m_manifestError}  Retries: {retries} remain"
                : texts.GetText("DLC_Not_Available");
            LogError(error);
            if (retries == 0)
                DialogHelper.DisplayAlertDialog(texts.GetText("DLC_Error_Title"), error, forceClose: true);
            yield return Wait.RealSeconds(RETRY_DELAY);
        }
    }

    /// <summary>Reads a manifest, from the device if it is there.</summary>
    private IEnumerator<Wait> OpenManifest(string url)
    {
        // The manifest's time takes the place of a hash, and isContentHash is false because that
        // number isn't computed from the bytes. Packages pass the hash from the manifest, and
        // true.
        var request = server!.RequestBundle(url, (UInt128)cachedManifestVersion, isContentHash: false);
        yield return Wait.Until(() => request.isDone);
        var file = request.result?.LoadAsset(AssetBundleManifest.ASSET_NAME, typeof(TextAsset)) as TextAsset;
        m_manifest = JsonUtil.DeserializeObject<AssetBundleManifest>(file?.text);
        m_manifestError = request.error?.ErrorMessage ?? "There is no manifest in it.";
    }

    /// <summary>Nobody knows which content belongs to this build. The only way on is to ask again.</summary>
    private IEnumerator<Wait> TellThatContentIsMissing()
    {
        LogError($"DLCPinError: Unable to locate a valid DLC pin for client version: {Halvix.SystemInfoHelper.bundleVersion}");
        var dialog = DialogHelper.DisplayConfirmDialog(new()
        {
            titleText = LocalizationManager.instance.GetText("DLC_Error_Title"),
            messageText = LocalizationManager.instance.GetText("DLC_Content_Missing"),
            acceptButtonCallback = () => SessionManager.instance.RestartSession(forceHardRestart: true, forceDLCUpdate: true),
            forceClose = true,
            navElementName = "DownloadPromptDialog",
        });
        // CheckManifest ends once the dialog is gone; going on is left to the restart that the
        // accept button asks for.
        yield return Wait.Until(() => !dialog.Exists());
    }

    private IEnumerator<Wait> PromptForDownload()
    {
        var texts = LocalizationManager.instance;
        var isAccepted = false;
        DialogHelper.DisplayAlertDialog(
            texts.GetText("AlertMessage_DLC_prompt_title"),
            texts.GetText("AlertMessage_DLC_prompt_msg", new Dictionary<string, string> { ["size"] = GetDLCSize() }),
            () => isAccepted = true,
            forceClose: true);
        // Only the accept callback ends this wait, so Update requests no package before the player
        // agrees.
        yield return Wait.Until(() => isAccepted);
    }
}
