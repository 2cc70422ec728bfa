/*
 * Finds the document of a game mode and reads and changes the counters, flags, timers, tags and
 * logs in it. The main game's document is held here through SetUser; those of events come from
 * UserEventManager. Each kind of named value has a getter for its whole map, which creates the map
 * when needed, and the single values go through the shared Get and Set. PreInitialize loads the
 * configuration, and Initialize then repairs timers and purchase history, so the user should be
 * set before it runs.
 */
using System.Globalization;
using Halvix;
using Moonforge.Core;
using Moonforge.LiveOps;

namespace Moonforge.Session;

/// <summary>
/// The one access to the player's state: the documents of the game modes and their named values. It changes them in
/// memory; callers queue the save.
/// </summary>
public sealed partial class UserManager : ResettableManager<UserManager>
{
    private const string PREMIUM_LOG = "premium";

    /// <summary>
    /// Null between sessions. Methods that reach it through GetDefaultGameModeUser log a warning
    /// then; HasUser asks without one.
    /// </summary>
    private UserModel? m_user;

    public UserConfig? config { get; private set; }

    public override IEnumerator<Wait> PreInitialize()
    {
        config = ConfigManager.instance.GetConfig<UserConfig>();
        // A missing configuration ends the routine early; the methods that use it then fall back
        // to values of their own.
        if (IsConfigMissing(config, "user"))
            yield break;
        yield return Wait.NextFrame;
    }

    public override IEnumerator<Wait> Initialize()
    {
        if (IsAlreadyInitialized(initialized))
            yield break;
        initialized = true;
        var time = TimeManager.instance;
        // Without a server time there is nothing to correct the moments against, so they are left
        // as they are.
        if (time.GetServerTime() > 0)
        {
            // A creation time below 1 counts as not set and becomes the present.
            if (time.GetGlobalCreatedAtTime() < 1)
                time.SetGlobalCreatedAtTime(time.GetServerTime());
            CorrectTimers();
        }
        // Needs no clock, as it compares the purchases with one another, so it runs in either
        // case.
        PruneRealMoneyCacheData();
        yield return Wait.NextFrame;
    }

    /// <summary>
    /// May return null after the warning, so each caller needs a fallback, such as the minimum of 1
    /// in AddPremiumGameLog.
    /// </summary>
    public UserConfig? GetConfig()
    {
        if (config == null)
            Log.Warning("config is not set.", this);
        return config;
    }

    /// <summary>The main game's document.</summary>
    public UserModel? GetDefaultGameModeUser()
    {
        if (m_user == null)
            Log.Warning("User is not set.", this);
        return m_user;
    }

    /// <summary>Between two sessions there is nobody.</summary>
    public bool HasUser() => m_user != null;

    public void SetUser(UserModel? user) => m_user = user;

    /// <summary>The document of a game mode; none asks for that of the mode that is played.</summary>
    public UserModel? GetUser(GameMode gameMode = GameMode.None)
    {
        var events = UserEventManager.instance;
        // Switches on the resolved mode, while the guard below looks at the mode as it was passed,
        // to tell "the one played" from an event that was asked for by name.
        switch (Resolve(gameMode))
        {
            case GameMode.Default:
                return GetDefaultGameModeUser();
            // Reached with None while an event is played: the document is that of the activated
            // schedule.
            case GameMode.UserEvent when gameMode == GameMode.None:
                return events.GetEventUserModel(events.GetActivatedScheduleName());
            // UserEvent was passed explicitly, perhaps from the main game, so no schedule need be
            // active: the eligible event's document is taken, or else that of the last expired
            // one.
            case GameMode.UserEvent:
                return events.GetEligibleEventUserModel() ?? events.GetLastExpiredEventUserModel();
            case var unsupported:
                Log.Warning($"Unsupported game mode {unsupported}", this);
                return null;
        }
    }

    /// <summary>
    /// Null only without a document. Otherwise a missing map is created and attached, so even a
    /// read may add an empty one; flags, timers, tags and logs work the same way.
    /// </summary>
    public Dictionary<string, int>? GetCounters(GameMode gameMode = GameMode.None) =>
        GetUser(gameMode) is { } user ? user.counters ??= [] : null;

    /// <summary>
    /// The default stands in for a missing key. With a default of 5, an unknown key gives 5, but no
    /// document at all gives 0.
    /// </summary>
    public int GetCounter(string key, GameMode gameMode = GameMode.None, int defaultValue = 0) =>
        Get(GetCounters(gameMode), key, defaultValue);

    /// <summary>
    /// False, with a warning, when there is no document to write to.
    /// </summary>
    public bool SetCounter(string key, int value, GameMode gameMode = GameMode.None) =>
        Set(GetCounters(gameMode), key, value, "Cannot set counter; counters is null");

    /// <summary>
    /// A counter not seen before starts from 0, so the first call returns 1. The value is returned
    /// whether or not it could be stored.
    /// </summary>
    public int IncrementCounter(string key, GameMode gameMode = GameMode.None)
    {
        var value = GetCounter(key, gameMode) + 1;
        SetCounter(key, value, gameMode);
        return value;
    }

    public Dictionary<string, bool>? GetFlags(GameMode gameMode = GameMode.None) =>
        GetUser(gameMode) is { } user ? user.flags ??= [] : null;

    public bool GetFlag(string key, GameMode gameMode = GameMode.None, bool defaultValue = false) =>
        Get(GetFlags(gameMode), key, defaultValue);

    public bool SetFlag(string key, bool value, GameMode gameMode = GameMode.None) =>
        Set(GetFlags(gameMode), key, value, "Cannot set flag; flags is null");

    /// <summary>Moments of server time.</summary>
    public Dictionary<string, int>? GetTimers(GameMode gameMode = GameMode.None) =>
        GetUser(gameMode) is { } user ? user.timers ??= [] : null;

    public int GetTimer(string key, GameMode gameMode = GameMode.None, int defaultValue = 0) =>
        Get(GetTimers(gameMode), key, defaultValue);

    public bool SetTimer(string key, int value, GameMode gameMode = GameMode.None) =>
        Set(GetTimers(gameMode), key, value, "Cannot set timer; timers is null");

    public Dictionary<string, string>? GetTags(GameMode gameMode = GameMode.None) =>
        GetUser(gameMode) is { } user ? user.tags ??= [] : null;

    public string? GetTag(string key, GameMode gameMode = GameMode.None, string? defaultValue = null) =>
        Get(GetTags(gameMode), key, defaultValue);

    public void SetTag(string key, string value, GameMode gameMode = GameMode.None) =>
        Set(GetTags(gameMode), key, value, "Cannot set tag; tags is null");

    public Dictionary<string, List<GameLogModel>>? GetGameLogs(GameMode gameMode = GameMode.None) =>
        GetUser(gameMode) is { } user ? user.gameLogs ??= [] : null;

    /// <summary>The entries of a kind, oldest first.</summary>
    public List<GameLogModel>? GetGameLogsByType(string logType, GameMode gameMode = GameMode.None)
    {
        if (GetGameLogs(gameMode) is not { } logs)
            return null;
        // The new list is attached before it is returned, so AddGameLog can add to the result
        // directly.
        if (logs.GetValueOrDefault(logType) is not { } entries)
            logs[logType] = entries = [];
        return entries;
    }

    /// <summary>
    /// Appends, which keeps the oldest first as PruneGameLogs expects. Without a document the entry
    /// is dropped.
    /// </summary>
    public void AddGameLog(string logType, GameLogModel log, GameMode gameMode = GameMode.None) =>
        GetGameLogsByType(logType, gameMode)?.Add(log);

    public void RemoveGameLog(string logType, GameLogModel log, GameMode gameMode = GameMode.None) =>
        GetGameLogsByType(logType, gameMode)?.Remove(log);

    public void PruneGameLogs(string logType, int maxLogs)
    {
        // Removes from the front, where the oldest are. With 12 entries and a maximum of 10, the
        // first 2 go; with 8 none do. A negative maximum counts as 0 and empties the list.
        if (GetGameLogsByType(logType, GameMode.Default) is { } logs)
            logs.RemoveRange(0, Math.Max(0, logs.Count - Math.Max(0, maxLogs)));
    }

    /// <summary>Writes down a change of the premium resource that is large enough.</summary>
    public void AddPremiumGameLog(double delta)
    {
        var settings = GetConfig();
        // Gains and losses count by size: with a minimum of 5, both 5 and -5 are logged and 4
        // isn't.
        if (Math.Abs(delta) < (settings?.premiumGameLogMinDelta ?? 1))
            return;
        AddGameLog(PREMIUM_LOG, new GameLogModel
        {
            ts = TimeManager.instance.GetServerTime(),
            msg = delta.ToString(CultureInfo.InvariantCulture) + " Premium",
        }, GameMode.Default);
        // A maximum below 1 skips pruning here, so the log isn't shortened.
        if (settings is { maxPremiumGameLogs: >= 1 })
            PruneGameLogs(PREMIUM_LOG, settings.maxPremiumGameLogs);
    }

    /// <summary>What was noted while the clock was wrong counts from now on, or whatever waits for it would wait too long.</summary>
    private void CorrectTimers()
    {
        // Walks over a copy, since SetTimer writes to the same map. Only the timers of the mode
        // that is played are corrected, and none without a document.
        foreach (var (key, moment) in GetTimers()?.ToList() ?? [])
            SetTimer(key, TimeHelper.CorrectStart(moment));
    }

    /// <summary>
    /// Tells a missing map from a missing key: the first gives the type's own default, the second
    /// the caller's.
    /// </summary>
    private static T? Get<T>(Dictionary<string, T>? values, string key, T? defaultValue)
    {
        if (values == null)
            return default;
        return values.TryGetValue(key, out var value) ? value : defaultValue;
    }

    /// <summary>
    /// Adds or overwrites, and returns whether there was a map to write to. The caller supplies the
    /// warning, so the log names the kind of value.
    /// </summary>
    private bool Set<T>(Dictionary<string, T>? values, string key, T value, string warning)
    {
        if (values == null)
        {
            Log.Warning(warning, this);
            return false;
        }
        values[key] = value;
        return true;
    }
}
