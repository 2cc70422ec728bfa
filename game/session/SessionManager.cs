using Halvix;
using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Platform;
using Moonforge.Tutorials;
using Moonforge.Views;

namespace Moonforge.Session;

/// <summary>Logs the player in, loads the player's state and never loses it.</summary>
public sealed partial class SessionManager : BaseManager<SessionManager>
{
    private const string ANON_GUID_DATA_PROCESSED = "AnonGuidDataProcessed";
    private const string LAST_KNOWN_AUTH_CONTEXT = "LastKnownAuthContext";
    private const string LAST_KNOWN_AUTH_ID = "LastKnownAuthID";
    private const string GUID_KEY = "guid";

    private static string? staticSessionId;
    private static int staticInitializedCount;
    private static bool userLoggedOutOfQiro;

    /// <summary>
    /// The player has got in, and how is remembered: at the end of every good start, and after a change of account.
    /// </summary>
    public static event Action? authenticatedEvent;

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

    public bool WasUserLoggedOutOfQiro() => userLoggedOutOfQiro;

    public SessionConfig? GetConfig()
    {
        if (config == null)
            Log.Warning("config is not set.", this);
        return config;
    }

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
        if (!backend.IsEnabled())
        {
            TimeManager.instance.SetServerTime(TimeUtil.GetDeviceTime());
            yield return StartSteps(LoadUser(sendRequest: false));
        }
        else
        {
            ShowProgress("LoginPlayFab");
            yield return StartSteps(Login(migration));
            // A refused link has ended the session already.
            if (!initializing)
                yield break;
            if (IsLoginFailure(migration))
            {
                if (backend.loginError!.Error == PlayFabErrorCode.InvalidPublisherToken)
                    publisher.ShowRegistrationBox();
                yield return StartSteps(HandlePlayFabError(backend.loginError));
                yield break;
            }
            ReportSessionStart();
            lastTitleDataPollTime = Clock.RealTime;
            yield return StartSteps(RefreshTitleData(sendRequest: false));
            yield return StartSteps(RefreshServerTime());
            UpdateDisplayName();
            yield return StartSteps(LoadUser(sendRequest: false));
        }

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

    /// <summary>The device's id: whoever knows it can log in as its guest. Empty when there is none.</summary>
    public string GetGuid(bool createIfNullOrEmpty = false)
    {
        var guid = PlayerPrefsHelper.GetString(GUID_KEY);
        if (guid == "" && createIfNullOrEmpty)
            SetGuid(guid = Guid.NewGuid().ToString());
        return guid;
    }

    public void SetGuid(string guid = "") => PlayerPrefsHelper.SetString(GUID_KEY, guid, saveImmediately: true);

    /// <summary>Asks a player who was signed in last time, and isn't now, whether that was meant.</summary>
    public IEnumerator<Wait> VerifyAuthentication()
    {
        if (!userLoggedOutOfQiro)
            yield break;
        var texts = LocalizationManager.instance;
        var wantsLogin = false;
        var dialog = DialogHelper.DisplayAcceptDialog(new ConfirmDialog.Options
        {
            titleText = texts.GetText("Logout"),
            messageText = texts.GetText("Qiro_Logout"),
            acceptButtonText = texts.GetText("Login"),
            acceptButtonCallback = () =>
            {
                wantsLogin = true;
                PivoraManager.PanelClosedListeners += OnPivoraPanelClosedListener;
                PivoraManager.instance.ShowRegistrationBox();
            },
        });
        while (!wantsLogin && dialog.Exists())
            yield return Wait.NextFrame;
        userLoggedOutOfQiro = false;
        // The board leaves the first tutorial to this question, however it was put away.
        if (!wantsLogin)
            TutorialManager.instance.TryTriggerFTUE();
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

    /// <summary>What of a device id may be told: enough to recognise it, too little to log in.</summary>
    private static string Mask(string? guid) => StringUtil.Obfuscate(guid, '*', 4, 4);

    private void RememberAuthentication()
    {
        var context = PlayFabManager.instance.authContext;
        var id = context == AuthContext.Pivora ? PivoraManager.instance.userId.ToString() : GetGuid();
        PlayerPrefsHelper.SetString(LAST_KNOWN_AUTH_CONTEXT, context.ToString());
        if (id != "")
            PlayerPrefsHelper.SetString(LAST_KNOWN_AUTH_ID, id);
        PlayerPrefsHelper.Save();
        if (m_fcmToken != "")
            PivoraManager.instance.SetPushToken(m_fcmToken);
        authenticatedEvent.Raise();
    }
}
