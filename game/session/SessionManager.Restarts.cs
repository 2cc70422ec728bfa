using Halvix;
using Moonforge.Core;
using Moonforge.Engine.Window;
using Moonforge.LiveOps;
using Moonforge.Platform;
using Moonforge.Views;

namespace Moonforge.Session;

/// <summary>How a session ends and begins again, and what the backend says of the game as a whole.</summary>
public sealed partial class SessionManager
{
    /// <summary>Restarts since a session last began. A second one of its own accord would only go on for ever.</summary>
    private static int s_restartsWithoutSession;

    private double lastTitleDataPollTime;

    /// <summary>What the player had when the last session ended early.</summary>
    private static CloudSave? s_unsaved;

    /// <summary>An alert is about to stop the game, so the failure of a save needs none of its own.</summary>
    private bool m_isStopping;

    /// <summary>Ends the session and begins a new one: in place while the game runs, else with a new scene.</summary>
    public void RestartSession(bool forceHardRestart, bool forceDLCUpdate)
    {
        GameManager.InterruptStart();
        s_restartsWithoutSession++;
        initializing = initialized = m_isStopping = false;
        // First of all, or whoever waits here for a request would take it for answered.
        StopSteps();
        PivoraManager.instance.StopSteps();
        PlayFabManager.instance.CancelRequests();
        if (loadContext != LoadContext.None && UserManager.instance.GetUser(GameMode.Default) is { } user)
            s_unsaved = new CloudSave(user);
        UserManager.instance.SetUser(null);
        m_saveSuccessCallback = null;
        UserEventManager.instance.ReloadEventUserModelsOnNextInit();
        PerformRestart(forceHardRestart, forceDLCUpdate);
    }

    /// <summary>Saves what the player has before the account or the language changes.</summary>
    public void SaveAndRestartSession(bool forceDLCUpdate)
    {
        if (initialized)
        {
            // Behind the panel the carriers put down their goods, which belong into this save.
            ViewManager.instance.ShowLoadingPanel();
            SaveUserImmediately(Restart, forceSave: true);
        }
        else
        {
            Restart();
        }

        void Restart() => RestartSession(forceHardRestart: true, forceDLCUpdate);
    }

    /// <summary>An expired login begins a new session; anything else ends in an alert.</summary>
    public IEnumerator<Wait> HandlePlayFabError(PlayFabError? error)
    {
        var isExpired = error?.Error is PlayFabErrorCode.ExpiredAuthToken or PlayFabErrorCode.InvalidTicket;
        if (isExpired && s_restartsWithoutSession == 0)
            RestartSession(forceHardRestart: false, forceDLCUpdate: false);
        else
            yield return StartSteps(DisplayRestartAlert("ConnectionError"));
    }

    /// <summary>Stops the game behind an alert whose only button restarts it.</summary>
    public IEnumerator<Wait> DisplayRestartAlert(string alertKey, Dictionary<string, string>? replacements = null)
    {
        yield return StartSteps(EndBehindAlert());
        TrackAlert("AppRestart_dialog", alertKey, AnalyticsHelper.NAV_ACTION_IMPRESSION);
        DialogHelper.DisplayAlertDialog(alertKey, replacements, () =>
        {
            TrackAlert("AppRestart_dialog", alertKey, AnalyticsHelper.NAV_ACTION_DISMISSED);
            RestartSession(forceHardRestart: true, forceDLCUpdate: true);
        }, forceClose: true);
        StopSteps();
    }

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

    /// <summary>
    /// Behind an alert: what couldn't be saved gets a last try, since the connection may be back. What somebody else has saved
    /// meanwhile stays.
    /// </summary>
    private IEnumerator<Wait> SaveUnsaved()
    {
        var backend = PlayFabManager.instance;
        if (loadContext != LoadContext.None && UserManager.instance.GetUser(GameMode.Default) is { } user)
            s_unsaved = new CloudSave(user);
        if (s_unsaved is not { } save || !backend.IsClientLoggedIn())
            yield break;
        s_unsaved = null;
        yield return backend.StartSteps(backend.GetUserData());
        if (backend.getUserDataError != null)
            yield break;
        save.Outlast(backend);
        if (save.data.Count > 0)
            yield return backend.StartSteps(backend.UpdateUserData(save.data, save.keysToRemove));
    }

    private void PerformRestart(bool forceHardRestart, bool forceDLCUpdate)
    {
        var game = GameManager.instance;
        game.StartSteps(!game.initialized || game.switchingMode || forceHardRestart
            ? game.HardRestart(forceDLCUpdate)
            : game.SoftRestart(resetSession: true));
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

    private IEnumerator<Wait> EndBehindAlert()
    {
        GameManager.InterruptStart();
        initializing = initialized = false;
        var game = GameManager.instance;
        yield return game.StartSteps(game.PreRestart());
        ViewManager.instance.CloseAllDialogs();
    }

    private static void TrackAlert(string element, string? subElement, string result) =>
        AnalyticsHelper.TrackNavActionEvent(nameof(SessionManager), element, subElement, result);

    private void PollTitleData()
    {
        var period = config?.pollTitleDataPeriod ?? 0;
        if (period <= 0 || !PlayFabManager.instance.IsEnabled() || Clock.RealTime <= lastTitleDataPollTime + period)
            return;
        lastTitleDataPollTime = Clock.RealTime;
        StartSteps(RefreshTitleData(sendRequest: true));
    }
}
