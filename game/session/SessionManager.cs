using Halvix;
using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Platform;
using Moonforge.Views;

namespace Moonforge.Session;

/// <summary>Logs the player in, loads the player's state and never loses it.</summary>
public sealed partial class SessionManager : BaseManager<SessionManager>
{
    private static string? staticSessionId;
    private static int staticInitializedCount;

    /// <summary>Counts that nobody saves. They begin anew with each new scene.</summary>
    private readonly Dictionary<string, int> sessionCounters = [];

    /// <summary>Where the player's state came from. The names are part of text keys.</summary>
    public enum LoadContext
    {
        None,
        LocalStorage,
        NewUser,
        PlayFab,
    }

    public bool initializing { get; private set; }

    public bool initialized { get; private set; }

    public SessionConfig? config { get; private set; }

    public LoadContext loadContext { get; private set; }

    /// <summary>Names this run of the program.</summary>
    public string sessionId => staticSessionId ??= Guid.NewGuid().ToString();

    public SessionConfig? GetConfig()
    {
        if (config == null)
            Log.Warning("config is not set.", this);
        return config;
    }

    public int GetSessionCounter(string? counterName) => sessionCounters.GetValueOrDefault(counterName ?? "");

    public void SetSessionCounter(string? counterName, int counterValue)
    {
        if (!string.IsNullOrEmpty(counterName))
            sessionCounters[counterName] = counterValue;
    }

    public void IncrementSessionCounter(string? counterName) => SetSessionCounter(counterName, GetSessionCounter(counterName) + 1);

    public IEnumerator<Wait> PreInitialize()
    {
        config = LoadConfig();
        if (config == null)
        {
            StopSteps();
            yield break;
        }
        yield return StartSteps(PivoraManager.instance.PreInitialize());
        yield return StartSteps(PlayFabManager.instance.PreInitialize());
        PlatformBindings.AutoAuthenticateGameCenter();
    }

    /// <summary>Logs in with the account that the player has, loads the state, and carries an older one over.</summary>
    public IEnumerator<Wait> Initialize()
    {
        if (initializing || initialized)
            yield break;
        initializing = true;
        var publisher = PivoraManager.instance;
        var backend = PlayFabManager.instance;
        ShowProgress("Initialize_PivoraManager");
        yield return publisher.StartSteps(publisher.Initialize());
        if (publisher.IsReady())
        {
            PivoraManager.GameAuthChangedListeners -= OnPivoraGameAuthChanged;
            PivoraManager.GameAuthChangedListeners += OnPivoraGameAuthChanged;
        }
        else if (!PlatformUtil.isEditor)
        {
            yield return StartSteps(DisplayRestartAlert("ConnectionError"));
            yield break;
        }

        ShowProgress("Initialize_PlayFabManager");
        yield return backend.StartSteps(backend.Initialize());
        var migration = new Migration();
        if (backend.IsEnabled())
            yield return StartSteps(EnterBackend(migration));
        else
            TimeManager.instance.SetServerTime(TimeUtil.GetDeviceTime());
        // A failed login has ended this start.
        if (!initializing)
            yield break;
        yield return StartSteps(LoadUser(sendRequest: false));

        publisher.SetUserProp("local_notifs_enabled", NotificationManager.instance.AreLocalNotificationsEnabled());
        initialized = true;
        initializing = false;
        s_restartsWithoutSession = 0;
        staticInitializedCount++;
        yield return StartSteps(SaveLoadedUser(migration));
        RememberAuthentication();
    }

    /// <summary>Forgets the login and the state, and begins anew.</summary>
    public IEnumerator<Wait> Reset()
    {
        initializing = initialized = false;
        loadContext = LoadContext.None;
        savedAt = 0;
        lastSaveTime = lastAutoSaveTime = lastSaveQueuedTime = 0;
        PivoraManager.GameAuthChangedListeners -= OnPivoraGameAuthChanged;
        PivoraManager.instance.Reset();
        PlayFabManager.instance.Reset();
        yield return Wait.NextFrame;
        yield return StartSteps(Initialize());
    }

    protected override void OnCreated() => CrashlyticsManager.instance.SetKeyValue("sessionId", sessionId);

    protected override void OnDestroyed()
    {
        PivoraManager.GameAuthChangedListeners -= OnPivoraGameAuthChanged;
        PivoraManager.PanelClosedListeners -= OnPivoraPanelClosedListener;
        LocalizationManager.OnLocalizationUpdated -= OnLocalizationUpdated;
        LeavePushService();
    }

    /// <summary>An event without a file of its own keeps the main game's settings.</summary>
    private SessionConfig? LoadConfig() => ConfigManager.instance.GetConfigForCurrentGameMode(
        template => template.GetSessionConfig() ?? ConfigManager.instance.GetConfig<SessionConfig>(), null, this);

    /// <summary>Logs in, and takes over what the backend says of the game as a whole.</summary>
    private IEnumerator<Wait> EnterBackend(Migration migration)
    {
        var backend = PlayFabManager.instance;
        ShowProgress("LoginPlayFab");
        yield return StartSteps(Login(migration));
        // A refused link has ended the session already.
        if (!initializing)
            yield break;
        if (IsLoginFailure(migration))
        {
            if (backend.loginError!.Error == PlayFabErrorCode.InvalidPublisherToken)
                PivoraManager.instance.ShowRegistrationBox();
            yield return StartSteps(HandlePlayFabError(backend.loginError));
            yield break;
        }
        ReportSessionStart();
        lastTitleDataPollTime = Clock.RealTime;
        yield return StartSteps(RefreshTitleData(sendRequest: false));
        yield return StartSteps(RefreshServerTime());
        UpdateDisplayName();
    }

    private static void ShowProgress(string loadingKey) => ViewManager.instance.UpdateLoadingProgress(loadingKey);

    private static void ReportSessionStart()
    {
        if (staticInitializedCount > 0)
            return;
        var body = new Dictionary<string, object>();
        if (!PivoraManager.instance.isGuest)
            body["qUserId"] = PivoraManager.instance.userId.ToString();
        body["AnonGUID"] = Mask(instance.GetGuid());
        body["AuthContext"] = PlayFabManager.instance.authContext.ToString();
        PlayFabManager.instance.WritePlayerEvent("player_started_session", body);
    }
}
