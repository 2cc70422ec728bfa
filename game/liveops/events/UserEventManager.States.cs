using System.Text.RegularExpressions;
using Moonforge.Core;
using Moonforge.Session;

namespace Moonforge.LiveOps;

/// <summary>The player's state of each run, a saved game of its own.</summary>
public sealed partial class UserEventManager
{
    private readonly Dictionary<string, UserModel> m_userModels = [];
    private readonly Dictionary<string, string> m_savedTexts = [];

    /// <summary>
    /// The stored states have still to be read. Until then a run has none: a new one would take the place of the player's.
    /// </summary>
    private bool m_loadEventUserModelsOnNextInit;

    /// <summary>Events whose state is no longer needed anywhere.</summary>
    public List<string> eventNamesToPrune { get; } = [];

    /// <summary>The player's state of a run, which begins when somebody first asks for it.</summary>
    public UserModel? GetEventUserModel(string? scheduleName)
    {
        if (string.IsNullOrEmpty(scheduleName))
            return null;
        // A new session rebuilds an event from its state before this manager has its turn.
        if (SessionManager.instance.initialized)
            LoadEventUserModels();
        if (!m_userModels.TryGetValue(scheduleName, out var user) && !m_loadEventUserModelsOnNextInit)
            m_userModels[scheduleName] = user = MakeEventUserModel(scheduleName);
        return user;
    }

    public void SetEventUserModel(string scheduleName, UserModel user) => m_userModels[scheduleName] = user;

    public UserModel? GetActivatedEventUserModel() => GetEventUserModel(GetActivatedScheduleName());

    public UserModel? GetEligibleEventUserModel() => GetEventUserModel(GetEligibleScheduleName());

    public UserModel? GetLastExpiredEventUserModel() => GetEventUserModel(GetLastExpiredScheduleConfig()?.name);

    /// <summary>For developers: plays the event on from another state.</summary>
    public void OverrideCurrentEventUserModel(UserModel? user)
    {
        if (EnvironmentManager.instance.developmentMode && GetActivatedScheduleName() is { } scheduleName)
            SetEventUserModel(scheduleName, user ?? new UserModel());
    }

    /// <summary>The states that are no longer what was written last, as texts by the names of their events.</summary>
    public IEnumerable<(string scheduleName, string text)> GetChangedEventStates()
    {
        foreach (var (scheduleName, user) in m_userModels)
        {
            var text = UserModel.Serialize(user);
            if (text != m_savedTexts.GetValueOrDefault(scheduleName))
                yield return (scheduleName, text);
        }
    }

    public void MarkSaved(string scheduleName, string text) => m_savedTexts[scheduleName] = text;

    /// <summary>Every event begins anew.</summary>
    public void ResetAllEventUserModels()
    {
        foreach (var scheduleName in m_userModels.Keys.ToList())
            m_userModels[scheduleName] = MakeEventUserModel(scheduleName);
    }

    /// <summary>The states in memory are those of another player.</summary>
    public void ReloadEventUserModelsOnNextInit()
    {
        m_userModels.Clear();
        m_savedTexts.Clear();
        m_loadEventUserModelsOnNextInit = true;
    }

    /// <summary>As the run's own settings want it, whatever game is played at the moment.</summary>
    private UserModel MakeEventUserModel(string scheduleName)
    {
        var template = templateConfigsByName.GetValueOrDefault(scheduleConfigsByName.GetValueOrDefault(scheduleName)?.templateName ?? "");
        var user = SessionManager.GetDefaultUser(template?.GetSessionConfig() ?? ConfigManager.instance.GetConfig<SessionConfig>())
            ?? new UserModel();
        // Nobody is away from a town before the first visit.
        user.timers.Remove("lastIdle");
        return user;
    }

    private void LoadEventUserModels()
    {
        if (!m_loadEventUserModelsOnNextInit)
            return;
        m_loadEventUserModelsOnNextInit = false;
        if (SessionManager.instance.loadContext == SessionManager.LoadContext.PlayFab)
            LoadFromCloud();
        else if (SessionManager.instance.loadContext == SessionManager.LoadContext.LocalStorage)
            LoadFromDevice();
    }

    private void LoadFromCloud()
    {
        if (PlayFabManager.instance.userData is not { } records)
        {
            Log.Warning("Unable to load user event models from playFab user data, PlayFab user data is null.", this);
            return;
        }
        foreach (var name in scheduleConfigsByName.Keys)
            LoadEventUserModel(name, records.GetValueOrDefault(name));
        // Also those that the settings no longer know.
        MarkForPruning(records.Keys.Where(key => EventKey().IsMatch(key)), isUnknownOver: true);
    }

    private void LoadFromDevice()
    {
        foreach (var name in scheduleConfigsByName.Keys)
            LoadEventUserModel(name, SessionManager.instance.GetLocalStorageUser(name));
        MarkForPruning(scheduleConfigsByName.Keys, isUnknownOver: false);
    }

    private void LoadEventUserModel(string scheduleName, string? text)
    {
        if (SessionManager.instance.ReadState(text, scheduleName) is not { } user)
            return;
        SetEventUserModel(scheduleName, user);
        if (!PlayFabManager.instance.isUserDataConverted)
            MarkSaved(scheduleName, text!);
    }

    private void MarkForPruning(IEnumerable<string> names, bool isUnknownOver)
    {
        if (config == null)
        {
            Log.Warning("Unable to process event names to prune, user event data config is null.", this);
            return;
        }
        if (config.prunePeriod <= 0)
            return;
        // Over at the last save already: a single start with a wrong date must take no state away.
        var time = Math.Min(TimeManager.instance.GetServerTime(), TimeManager.instance.GetGlobalSavedAtTime());
        eventNamesToPrune.Clear();
        eventNamesToPrune.AddRange(names.Where(IsLongOver));

        bool IsLongOver(string name) => scheduleConfigsByName.TryGetValue(name, out var schedule)
            ? schedule.GetEndTimestamp() > 0 && time - schedule.GetEndTimestamp() >= config.prunePeriod
            : isUnknownOver;
    }

    [GeneratedRegex(@"\d{3};.*_event$")]
    private static partial Regex EventKey();
}
