/*
 * Decides when the full content may be had, and warns when storage is short. CanGetFullDLC takes
 * the gate as open when everything is loaded or the saved counter is above 0; otherwise it checks
 * the session's prerequisites and raises the counter itself. OnPostLevelUpEvent runs the same
 * check after a new level. WarnOfLowStorage is called before an uncached package is requested, and
 * DownloadBundles waits until its dialog is gone.
 */
using System.Globalization;
using Halvix;
using Moonforge.Core;
using Moonforge.Platform;
using Moonforge.Rules;
using Moonforge.Session;
using Moonforge.Views;

namespace Moonforge.Content;

/// <summary>When a player may have all of the content, and what it takes of the device.</summary>
public sealed partial class AssetBundleManager
{
    private const string DLC_GATE = "DLC_Gate";
    private const long MINIMUM_BYTES_REQUIRED = 100_000_000;
    private const double BYTES_PER_MEGABYTE = 1_000_000;

    /// <summary>The player has been told of it.</summary>
    private bool lowStorageDetected;

    private BaseDialog? m_lowStorageWarning;

    /// <summary>
    /// Counted under GameMode.Default whatever mode is being played, so one gate serves them all.
    /// </summary>
    public int GetDLCGateCounter() => UserManager.instance.GetCounter(DLC_GATE, GameMode.Default);

    public void SetDLCGateCounter(int value) => UserManager.instance.SetCounter(DLC_GATE, value, GameMode.Default);

    public int IncrementDLCGateCounter() => UserManager.instance.IncrementCounter(DLC_GATE, GameMode.Default);

    /// <summary>Opens the gate as soon as the session's conditions are met. It stays open.</summary>
    public bool CanGetFullDLC(string origin, bool sendDLCGateLogs)
    {
        var isOpen = AreAllBundlesLoaded() || GetDLCGateCounter() > 0;
        var opensNow = !isOpen && PrerequisiteHelper.CheckPrerequisites(SessionManager.instance.GetDLCGatePrerequisites());
        // Asking has an effect here: the counter goes up, so later calls find the gate open
        // without checking the prerequisites again.
        if (opensNow)
        {
            IncrementDLCGateCounter();
            AnalyticsHelper.TrackTutorialEvent(
                DLC_GATE,
                $"{(origin == "" ? "Unknown Origin" : origin)} Full DLC Gate open on Session Id : {SessionManager.instance.sessionId}",
                step: 1,
                isFinal: false);
        }
        if (sendDLCGateLogs)
        {
            var state = isOpen ? "DLC gate already opened"
                : opensNow ? "DLC Gate Opens during game launch"
                : UserManager.instance.GetUser(GameMode.Default) == null ? "Failed to open gate; missing user data"
                : "Failed to open gate; dlc gate prereqs failed evaluation";
            SessionManager.instance.LogDLCGateMessage(Environment.StackTrace, new() { ["State"] = $"{origin}; {state}" });
        }
        return isOpen || opensNow;
    }

    /// <summary>For a new level, which may be what the gate waits for.</summary>
    public void OnPostLevelUpEvent()
    {
        // The counter is read first, so a gate already passed causes neither a check nor a log.
        // The call below also covers content that is fully loaded while the counter is still 0, a
        // case in which CanGetFullDLC returns true without raising it.
        if (GetDLCGateCounter() < 1 && CanGetFullDLC("PostLevelUpEvent", SessionManager.instance.ShouldSendDLCGateLogs()))
            SetDLCGateCounter(SessionManager.DLC_GATE_PASSED);
    }

    /// <summary>In megabytes, as the backend says.</summary>
    public string GetDLCSize() =>
        double.TryParse(GetTitleData()?.GetValueOrDefault(versionKey + "_Size"), CultureInfo.InvariantCulture, out var bytes) && bytes > 0
            ? (bytes / BYTES_PER_MEGABYTE).ToString("##.##", CultureInfo.InvariantCulture)
            : "0";

    /// <summary>
    /// Only tells the player; the request that follows is sent all the same. While
    /// lowStorageDetected is set, storage isn't checked again.
    /// </summary>
    private void WarnOfLowStorage()
    {
        if (lowStorageDetected || PlatformBindings.HasStorageAvailableForBytes(MINIMUM_BYTES_REQUIRED))
            return;
        lowStorageDetected = true;
        m_lowStorageWarning = DialogHelper.DisplayNarratorAlertDialog(LocalizationManager.instance.GetText("Low_Storage_Detected"));
    }
}
