using Moonforge.Content;
using Moonforge.Core;
using Moonforge.LiveOps;
using Moonforge.Platform;
using Moonforge.Views;

namespace Moonforge.Session;

/// <summary>How a session ends and begins again.</summary>
public sealed partial class SessionManager
{
    /// <summary>Restarts since a session last began. A second one of its own accord would only go on for ever.</summary>
    private static int s_restartsWithoutSession;

    /// <summary>Another language or account waits for a last save. It takes a new scene, also when that save ends the session.</summary>
    private bool m_needsNewScene;

    /// <summary>Ends the session and begins a new one: in place while the game runs, else with a new scene.</summary>
    public void RestartSession(bool forceHardRestart, bool forceDLCUpdate)
    {
        GameManager.InterruptStart();
        s_restartsWithoutSession++;
        initializing = initialized = m_isStopping = false;
        // First of all, or whoever waits here for a request would take it for answered.
        StopSteps();
        PivoraManager.instance.StopSteps();
        KeepUnsaved();
        PlayFabManager.instance.CancelRequests();
        AssetBundleManager.instance.CancelInitialize();
        UserManager.instance.SetUser(null);
        m_saveSuccessCallback = null;
        UserEventManager.instance.ReloadEventUserModelsOnNextInit();
        PerformRestart(forceHardRestart || m_needsNewScene, forceDLCUpdate);
        m_needsNewScene = false;
    }

    /// <summary>Saves what the player has before the account or the language changes.</summary>
    public void SaveAndRestartSession(bool forceDLCUpdate)
    {
        if (initialized)
        {
            m_needsNewScene = true;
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
            yield return StartSteps(DisplayRestartAlert(error?.Error == PlayFabErrorCode.DiskFull ? "DiskFull" : "ConnectionError"));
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

    /// <summary>Leaves what the player has for the account's next login, whoever else comes in before.</summary>
    private void KeepUnsaved()
    {
        if (loadContext == LoadContext.None || UserManager.instance.GetUser(GameMode.Default) is not { } user)
            return;
        // Behind the panel the carriers put down their goods, which the player keeps.
        ViewManager.instance.ShowLoadingPanel();
        new CloudSave(user).Keep();
    }

    /// <summary>Behind an alert: what couldn't be saved gets a last try, since the connection may be back.</summary>
    private IEnumerator<Wait> SaveUnsaved()
    {
        var backend = PlayFabManager.instance;
        KeepUnsaved();
        // A start writes it itself, and may be on its way into another account.
        if (initializing || !backend.IsClientLoggedIn() || CloudSave.ReadKept() is not { } save)
            yield break;
        yield return backend.StartSteps(backend.GetUserData());
        if (backend.getUserDataError == null)
            yield return StartSteps(WriteUnsaved(save));
    }

    /// <summary>What somebody else has saved meanwhile stays.</summary>
    private static IEnumerator<Wait> WriteUnsaved(CloudSave save)
    {
        var backend = PlayFabManager.instance;
        // A start that is cut short may be writing it, too. What isn't sent must not be forgotten.
        yield return Wait.Until(() => !backend.isUpdateUserDataRequestPending);
        save.Outlast(backend);
        if (save.data.Count > 0)
        {
            yield return backend.StartSteps(backend.UpdateUserData(save.data, null));
            if (backend.updateUserDataError != null)
                yield break;
        }
        CloudSave.ForgetKept();
    }

    private void PerformRestart(bool forceHardRestart, bool forceDLCUpdate)
    {
        var game = GameManager.instance;
        game.StartSteps(!game.initialized || game.switchingMode || forceHardRestart
            ? game.HardRestart(forceDLCUpdate)
            : game.SoftRestart(resetSession: true));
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
}
