using Halvix;
using Moonforge.Content;
using Moonforge.LiveOps;
using Moonforge.Platform;
using Moonforge.Prestige;
using Moonforge.Session;
using Moonforge.Views;

namespace Moonforge.Core;

/// <summary>The root of the scene: starts everything in its order, and knows which game is played.</summary>
public sealed partial class GameManager : BaseManager<GameManager>
{
    /// <summary>Managers that don't stand below the root.</summary>
    private static readonly Type[] m_singletonBlacklist =
        [typeof(AssetBundleManager), typeof(GameManager), typeof(InputManager), typeof(LogManager), typeof(ViewManager)];

    /// <summary>Shown until there is a loading screen.</summary>
    public GameBackgroundPanel? gameBackground;

    /// <summary>The program is ending; nothing may be made anew.</summary>
    public static bool quitting { get; internal set; }

    public bool initializing { get; private set; }

    public bool initialized { get; private set; }

    /// <summary>A restart or a change of mode is under way.</summary>
    public bool restarting { get; private set; }

    /// <summary>From the first step of a change of mode to its last.</summary>
    public bool switchingMode { get; private set; }

    public GameMode gameMode { get; private set; } = GameMode.Default;

    /// <summary>How many actions are done of those that were begun.</summary>
    public int currentStep { get; private set; }

    public int totalSteps { get; private set; }

    /// <summary>Whether the game may run: started, and not in the middle of a restart.</summary>
    public static bool IsReady() => exists && instance is { initialized: true, restarting: false };

    /// <summary>The mode as analytics name it.</summary>
    public string GetGameModeCommonProp() => gameMode switch
    {
        GameMode.Default => "regular",
        GameMode.UserEvent when string.IsNullOrEmpty(UserEventManager.instance.GetActivatedScheduleName()) => "no_event_active",
        GameMode.UserEvent => UserEventManager.instance.GetActivatedScheduleName()!,
        _ => "",
    };

    protected override void OnCreated()
    {
        SingletonBehaviours.instanceAddedEvent += FileManager;
        TimeManager.instance.Initialize();
        EnvironmentManager.instance.Initialize();
        if (!EnvironmentManager.instance.initialized)
            return;
        CrashlyticsManager.instance.Initialize();
        LogManager.instance.Initialize();
        LogManager.instance.AddBreadcrumb($"{nameof(GameManager)}:Created");
        QualitySettingsHelper.DetectQualitySettings();
        if (GetComponent<KeyboardShortcuts>() == null)
            Object.AddComponent<KeyboardShortcuts>();
    }

    protected override void OnStart()
    {
        if (!EnvironmentManager.instance.initialized)
            return;
        if (PlayerPrefsHelper.GetBool(FPSCounter.SETTING))
            Object.AddComponent<FPSCounter>();
        StartSteps(Initialize());
    }

    protected override void OnQuit() => quitting = true;

    protected override void OnDestroyed() => SingletonBehaviours.instanceAddedEvent -= FileManager;

    /// <summary>
    /// Starts the game. Each list runs to its end before the next; an alert that blocks the game ends the start where it
    /// is.
    /// </summary>
    private IEnumerator<Wait> Initialize()
    {
        if (initializing || initialized)
        {
            Log.Warning($"{nameof(GameManager)} is already initializing or initialized.", this);
            yield break;
        }
        var interruptions = s_interruptions;
        gameMode = GameMode.Default;
        initializing = true;
        // All at once, so that the loading bar never falls back.
        totalSteps = ManagerLists.Content.Length + ManagerLists.Device.Length + ManagerLists.Game.Length;
        yield return StartSteps(ExecuteManagerActions(ManagerLists.Content));
        if (interruptions != s_interruptions)
            yield break;
        yield return StartSteps(ViewManager.instance.PreInitialize());
        if (interruptions != s_interruptions)
            yield break;
        if (gameBackground.Exists())
            gameBackground.Deactivate();
        yield return StartSteps(ExecuteManagerActions(ManagerLists.Device));
        if (interruptions != s_interruptions)
            yield break;
        ScheduleEarlyRetentionLocalNotifications();
        yield return StartSteps(ExecuteManagerActions(ManagerLists.Game));
        if (interruptions != s_interruptions)
            yield break;

        PrestigeManager.instance.TryResetLevel();
        PerformanceManager.instance.InitializeTracking();
        ViewManager.instance.SetTopPaddingActive();
        ViewManager.instance.SetFooterPaddingActive();
        initializing = false;
        initialized = true;
        Log.Info("The game has started.", this);
        RecordManagerActionLoadingTime(nameof(GameManager), ManagerMethodName.Initialize, TimeManager.instance.GetElapsedTimeInMillis());
        SessionManager.instance.RecordFirstSessionWithFullDLC("SessionLoad");
        AnalyticsHelper.TrackAppInitialized();
        StartSteps(PlatformAchievementManager.instance.UpdatePlatformAchievementStatus());
        SessionManager.instance.TellOfOlderState();
        yield return StartSteps(SessionManager.instance.VerifyAuthentication());
    }

    private IEnumerator<Wait> ExecuteManagerActions(IReadOnlyList<ManagerAction> actions)
    {
        var interruptions = s_interruptions;
        totalSteps = Math.Max(totalSteps, currentStep + actions.Count);
        foreach (var action in actions)
        {
            yield return StartSteps(ExecuteManagerAction(action));
            if (interruptions != s_interruptions)
                yield break;
            currentStep++;
        }
    }

    /// <summary>Runs one action and shows it on the loading screen.</summary>
    private IEnumerator<Wait> ExecuteManagerAction(ManagerAction action)
    {
        var loadingKey = $"{action.methodName}_{action.managerType}";
        if (!PlatformUtil.isEditor)
            Log.Info(loadingKey);
        ViewManager.instance.UpdateLoadingProgress(loadingKey, currentStep, totalSteps);
        yield return StartSteps(ManagerInvoker.Invoke(action.managerType, action.methodName, action.methodParameter));
        if (action.trackStat)
            RecordManagerActionLoadingTime(action.managerType, action.methodName, TimeManager.instance.GetElapsedTimeInMillis());
    }

    private static void RecordManagerActionLoadingTime(string managerType, ManagerMethodName methodName, long milliseconds) =>
        RecordLoadingTime($"{managerType}_{methodName}".ToLowerInvariant(), milliseconds);

    private static void RecordLoadingTime(string loadingType, long milliseconds) => AnalyticsHelper.TrackEvent("loading_ends", new()
    {
        ["load_time_ms"] = milliseconds,
        ["loading_type"] = loadingType,
    });

    private static void ScheduleEarlyRetentionLocalNotifications() => NotificationManager.instance.ScheduleLocalNotifications(
        [
            MakeRetentionNotification(TimeSpan.FromHours(2), "Retention_2Hours"),
            MakeRetentionNotification(TimeSpan.FromDays(1), "Retention_1Day"),
        ],
        cancelScheduledNotifications: true);

    private static LocalNotificationModel MakeRetentionNotification(TimeSpan delay, string key) => new()
    {
        type = LocalNotificationType.Retention,
        fireDate = Clock.UtcNow.ToLocalTime() + delay,
        message = LocalizationManager.instance.GetPrefixedText("LocalNotification_", key),
    };

    /// <summary>Puts a new manager below the root, in the order of the names.</summary>
    private void FileManager(Component component)
    {
        if (!component.Exists() || component.Object == Object || component.Object.Parent == Object
            || component is not IManager manager || manager.GetDontDestroyOnLoad() || m_singletonBlacklist.Contains(component.GetType()))
        {
            return;
        }
        var next = Object.Children.FirstOrDefault(
            child => string.Compare(child.Name, component.Name, StringComparison.InvariantCulture) > 0);
        var index = next?.SiblingIndex ?? Object.Children.Count;
        component.Object.SetParent(Object);
        component.Object.SiblingIndex = index;
    }
}
