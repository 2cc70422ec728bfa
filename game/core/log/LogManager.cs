/*
 * Listens to Log.Written and posts errors and exceptions, along with messages handed to SendLog
 * directly, as form fields through the service. Entries raised on the main thread go straight to
 * SendLog; those of other threads wait in a queue until OnUpdate takes them over. Send decides by
 * the set-up, the open connections and the counters whether a message is posted. CheckThrottle
 * renews the window and reports refusals. Initialize has to run before anything is posted.
 */
using System.Collections.Concurrent;
using System.Globalization;
using Halvix;
using Moonforge.Content;
using Moonforge.Platform;
using Moonforge.Session;
using Newtonsoft.Json.Linq;

namespace Moonforge.Core;

/// <summary>
/// Sends what goes wrong to the hosted log, with what happened last. An error that repeats every frame can't flood it.
/// </summary>
public sealed class LogManager : BaseManager<LogManager>
{
    private const int MAX_BREADCRUMBS = 10;
    private const int MAX_BREADCRUMB_SIZE = 60;
    private const int MAX_CONNECTIONS = 5;
    /// <summary>
    /// Messages of whatever type use up this number, not errors alone.
    /// </summary>
    private const int MAX_ERROR_LOGS_WITHIN_INTERVAL = 5;
    private const float MAX_ERROR_LOGS_INTERVAL = 30;
    private const int MAX_ERROR_THROTTLES = 5;
    private const string NOT_AVAILABLE = "N/A";

    private readonly Queue<string> m_breadcrumbs = [];
    /// <summary>
    /// Filled by whichever thread logs and emptied in OnUpdate, hence a concurrent queue.
    /// </summary>
    private readonly ConcurrentQueue<LogEntry> m_entriesOfOtherThreads = [];
    private int m_mainThread;
    /// <summary>
    /// The real time at which the present window began; zero until CheckThrottle first opens one.
    /// </summary>
    private double m_maxIntervalCheck;
    /// <summary>
    /// Set when Send refuses a message for lack of room, and read when the window ends.
    /// </summary>
    private bool m_throttled;
    private int m_errorIntervalCount;
    /// <summary>
    /// Counts the windows that ended with something refused. From 5 on, Send posts nothing until
    /// Reset sets it back to zero.
    /// </summary>
    private int m_errorThrottleCount;

    /// <summary>The way to the hosted log; without it nothing is sent.</summary>
    public static ILogService? service { get; set; }

    public bool initialized { get; private set; }

    /// <summary>Where entries are posted, below the service's own address. Empty is off.</summary>
    public string url { get; private set; } = "";

    /// <summary>Posts under way.</summary>
    public int numConnections { get; private set; }

    public void Initialize()
    {
        if (initialized)
            return;
        url = GetUrl(EnvironmentManager.instance.GetConfigValue("loggly"));
        initialized = true;
    }

    /// <summary>
    /// As an iterator it does nothing until it is stepped. The flag has to fall before Initialize
    /// is called, which would otherwise return at once and keep the old address.
    /// </summary>
    public IEnumerator<Wait> Reset()
    {
        initialized = false;
        m_maxIntervalCheck = 0;
        m_errorIntervalCount = m_errorThrottleCount = 0;
        Initialize();
        yield break;
    }

    public void SendLog(
        string message, string? stackTrace = "", LogType type = LogType.Info, Dictionary<string, string>? extraFields = null)
    {
        if (Object.ActiveInTree)
            StartSteps(Send(message, stackTrace, type, extraFields));
    }

    /// <summary>Remembers what the game did last.</summary>
    public void AddBreadcrumb(string breadcrumb)
    {
        if (breadcrumb.Length > MAX_BREADCRUMB_SIZE)
            breadcrumb = breadcrumb[..MAX_BREADCRUMB_SIZE];
        if (m_breadcrumbs.Count == MAX_BREADCRUMBS)
            m_breadcrumbs.Dequeue();
        m_breadcrumbs.Enqueue(breadcrumb);
        CrashlyticsManager.instance.Log("breadcrumb: " + breadcrumb);
    }

    /// <summary>Newest first.</summary>
    public string GetBreadcrumbs() => string.Join(',', m_breadcrumbs.Reverse());

    public void DumpObjectRemote(object value, Dictionary<string, string>? extraFields = null) =>
        SendLog(JsonUtil.SerializeObject(value), extraFields: extraFields);

    protected override void OnCreated()
    {
        SetDontDestroyOnLoad();
        // Takes the creating thread for the main one; OnLogMessageReceived compares against it.
        m_mainThread = Environment.CurrentManagedThreadId;
        Log.Written += OnLogMessageReceived;
    }

    protected override void OnDestroyed() => Log.Written -= OnLogMessageReceived;

    protected override void OnUpdate()
    {
        while (m_entriesOfOtherThreads.TryDequeue(out var entry))
            SendLog(entry.Message, entry.StackTrace, entry.Type);
        CheckThrottle();
    }

    /// <summary>Opens a new window every half minute, and tells when the last one was too small.</summary>
    private void CheckThrottle()
    {
        // With a window begun at second 40, a sixth message up to second 70 is refused, and the
        // first update after 70 opens the next window.
        if (Clock.RealTime <= m_maxIntervalCheck + MAX_ERROR_LOGS_INTERVAL)
            return;
        // Cleared before the report below is sent, which would otherwise find the window still
        // full.
        m_errorIntervalCount = 0;
        m_maxIntervalCheck = Clock.RealTime;
        if (!m_throttled)
            return;
        m_errorThrottleCount++;
        SendLog("Error logs are throttled.", Environment.StackTrace, LogType.Error, new()
        {
            ["NumConnections"] = numConnections.ToString(CultureInfo.InvariantCulture),
            ["ThrottleCount"] = m_errorThrottleCount.ToString(CultureInfo.InvariantCulture),
        });
        m_throttled = false;
    }

    private static string GetUrl(JToken? environment)
    {
        var token = environment?["token"]?.Value<string>();
        var tag = environment?["tag"]?.Value<string>();
        var missing = environment == null ? "config is missing"
            : string.IsNullOrEmpty(token) ? "token is null"
            : string.IsNullOrEmpty(tag) ? "tag is null"
            : null;
        if (missing == null)
            return $"/inputs/{token}/tag/{tag}/";
        Log.Warning($"Loggly {missing}. Remote logging will be disabled.");
        return "";
    }

    private void OnLogMessageReceived(LogEntry entry)
    {
        // Warnings must stop here: GetFields writes one itself while a post is being prepared, and
        // that would start another post.
        if (entry.Type is not (LogType.Error or LogType.Exception))
            return;
        if (Environment.CurrentManagedThreadId == m_mainThread)
            SendLog(entry.Message, entry.StackTrace, entry.Type);
        else
            m_entriesOfOtherThreads.Enqueue(entry);
    }

    private IEnumerator<Wait> Send(string message, string? stackTrace, LogType type, Dictionary<string, string>? extraFields)
    {
        // Being switched off isn't being throttled: these cases leave m_throttled alone, so no
        // report follows from them.
        if (!initialized || url == "" || service == null || m_errorThrottleCount >= MAX_ERROR_THROTTLES)
            yield break;
        if (numConnections >= MAX_CONNECTIONS || m_errorIntervalCount >= MAX_ERROR_LOGS_WITHIN_INTERVAL)
        {
            m_throttled = true;
            yield break;
        }
        // Both counters rise before the fields are gathered, so "Conns" includes this very post: a
        // lone one says 1.
        m_errorIntervalCount++;
        numConnections++;
        // The finally block gives the connection back even when Post throws; a place that was
        // never returned would be lost from the five for good.
        try
        {
            var post = service.Post(url, GetFields(message, stackTrace, type, extraFields));
            // A failed or cancelled task counts as completed too, so the wait ends without an
            // exception here.
            while (!post.IsCompleted)
                yield return Wait.NextFrame;
        }
        finally
        {
            numConnections--;
        }
    }

    private Dictionary<string, string> GetFields(
        string message, string? stackTrace, LogType type, Dictionary<string, string>? extraFields)
    {
        var publisher = PivoraManager.instance;
        var backend = PlayFabManager.instance;
        var build = BuildManifest.GetLocalManifest();
        var fields = new Dictionary<string, string?>
        {
            ["Message"] = message,
            ["StackTrace"] = stackTrace,
            ["Type"] = type == LogType.Info ? "Log" : type.ToString(),
            ["Breadcrumbs"] = GetBreadcrumbs(),
            ["Conns"] = numConnections.ToString(CultureInfo.InvariantCulture),
            ["DeviceModel"] = SystemInfoHelper.deviceModel,
            ["OS"] = SystemInfoHelper.operatingSystem,
            ["Platform"] = SystemInfoHelper.platform.ToString(),
            ["Version"] = SystemInfoHelper.bundleVersion,
            ["Sandbox"] = "Unknown",
            ["BuildNumber"] = build.buildNumber,
            ["BuildTarget"] = build.cloudBuildTargetName,
            ["BuildProject"] = build.projectId,
            ["DLCVersion"] = AssetBundleManager.instance.cachedDLCVersion,
            ["PivoraUserId"] = publisher.IsReady() ? publisher.userId.ToString(CultureInfo.InvariantCulture) : NOT_AVAILABLE,
            ["PivoraUserName"] = publisher.IsReady() ? publisher.username : NOT_AVAILABLE,
            ["PlayFabId"] = backend.IsClientLoggedIn() ? backend.playFabId : NOT_AVAILABLE,
            ["AverageFPS"] = PerformanceManager.instance.averageFPS.ToString(CultureInfo.InvariantCulture),
            ["qsid"] = publisher.GetSessionId(),
            ["sid"] = SessionManager.instance.sessionId,
        };
        // A standard field wins over an extra one of the same name: an extra "Type" is dropped
        // with a warning.
        foreach (var (key, value) in extraFields ?? [])
        {
            if (!fields.TryAdd(key, value))
                Log.Warning("Log field already exists " + key);
        }
        // Fields without a value, such as a null stack trace, are left out of the post.
        return fields.Where(field => field.Value != null).ToDictionary(field => field.Key, field => field.Value!);
    }
}
