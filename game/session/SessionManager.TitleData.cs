using Halvix;
using Moonforge.Core;
using Moonforge.Engine.Window;
using Moonforge.Platform;
using Moonforge.Views;

namespace Moonforge.Session;

/// <summary>What the backend says of the game as a whole: whether it may run, and what time it is.</summary>
public sealed partial class SessionManager
{
    private double lastTitleDataPollTime;

    /// <summary>An alert is about to stop the game, so the failure of a save needs none of its own.</summary>
    private bool m_isStopping;

    /// <summary>Reads the shared settings, anew when asked, and sees whether the game may go on.</summary>
    public IEnumerator<Wait> RefreshTitleData(bool sendRequest)
    {
        var backend = PlayFabManager.instance;
        if (sendRequest)
        {
            yield return backend.StartSteps(backend.GetTitleData());
            if (backend.getTitleDataError != null)
            {
                yield return StartSteps(HandlePlayFabError(backend.getTitleDataError));
                yield break;
            }
        }
        yield return StartSteps(CheckAppDown(backend.titleData));
        yield return StartSteps(CheckAppUpdate(backend.titleData));
    }

    public IEnumerator<Wait> RefreshServerTime()
    {
        var backend = PlayFabManager.instance;
        yield return backend.StartSteps(backend.GetServerTime());
        if (backend.serverTime >= 1)
        {
            TimeManager.instance.SetServerTime(backend.serverTime);
            yield break;
        }
        if (backend.getServerTimeError == null)
            Log.Error("Server time is invalid.", this);
        yield return StartSteps(HandlePlayFabError(backend.getServerTimeError));
    }

    public IEnumerator<Wait> CheckAppDown(IReadOnlyDictionary<string, string>? titleData)
    {
        if (titleData?.GetValueOrDefault("AppDown") is not { } text)
            yield break;
        if (!bool.TryParse(text, out var isDown))
            Log.Error($"AppDown is no boolean: {text}", this);
        else if (isDown)
        {
            yield return StartSteps(SaveBeforeAlert());
            yield return StartSteps(DisplayRestartAlert("AppDown"));
        }
    }

    public IEnumerator<Wait> CheckAppUpdate(IReadOnlyDictionary<string, string>? titleData)
    {
        if (string.IsNullOrEmpty(titleData?.GetValueOrDefault("ClientVersion")))
            yield break;
        var versions = JsonUtil.DeserializeObject<Dictionary<string, Dictionary<string, string>>>(titleData["ClientVersion"]);
        if (versions == null)
        {
            Log.Error("Failed to deserialize ClientVersion.", this);
            yield break;
        }
        var entry = versions.GetValueOrDefault(SystemInfoHelper.platform.ToString());
        var version = entry?.GetValueOrDefault("version");
        if (string.IsNullOrEmpty(version) || VersionUtil.MeetsOrExceedsVersion(version, SystemInfoHelper.bundleVersion))
            yield break;
        yield return StartSteps(SaveBeforeAlert());
        yield return StartSteps(DisplayAppUpdateAlert(version, entry!.GetValueOrDefault("url") ?? ""));
    }

    /// <summary>Stops the game behind an alert that comes back until a newer program is started.</summary>
    public IEnumerator<Wait> DisplayAppUpdateAlert(string version, string url)
    {
        yield return StartSteps(EndBehindAlert());
        TrackAlert("AppUpdate_dialog", null, AnalyticsHelper.NAV_ACTION_IMPRESSION);
        DialogHelper.DisplayAlertDialog("AppUpdate", new() { ["version"] = version, ["url"] = url }, () =>
        {
            TrackAlert("AppUpdate_dialog", null, AnalyticsHelper.NAV_ACTION_CLICKED);
            Browser.Open(url);
            StartSteps(DisplayAppUpdateAlert(version, url));
        }, forceClose: true);
        StopSteps();
    }

    /// <summary>Whether the backend lets experiments run. It does unless it says no.</summary>
    public bool IsRemoteABTestingEnabled()
    {
        var titleData = PlayFabManager.instance.titleData;
        return !PlayFabManager.instance.IsEnabled()
            || !bool.TryParse(titleData?.GetValueOrDefault("EnableRemoteABTesting"), out var isEnabled)
            || isEnabled;
    }

    private void PollTitleData()
    {
        var period = config?.pollTitleDataPeriod ?? 0;
        if (period <= 0 || !PlayFabManager.instance.IsEnabled() || Clock.RealTime <= lastTitleDataPollTime + period)
            return;
        lastTitleDataPollTime = Clock.RealTime;
        StartSteps(RefreshTitleData(sendRequest: true));
    }

    /// <summary>Keeps what was done since the last save, if that takes no longer than at the end of the program.</summary>
    private IEnumerator<Wait> SaveBeforeAlert()
    {
        if (!initialized)
            yield break;
        m_isStopping = true;
        var saving = StartSteps(SaveUserImmediatelyInternal(null, forceSave: true));
        var end = Clock.RealTime + Ending.LongestHold;
        while (!saving.IsEnded && Clock.RealTime < end)
            yield return Wait.NextFrame;
    }
}
