using Moonforge.Core;
using Moonforge.Session;

namespace Moonforge.Trophies;

/// <summary>Reads the top of leaderboards, and the places around the player.</summary>
public sealed partial class LeaderboardManager
{
    private readonly Queue<GetLeaderboardQueueItem> m_getGlobalQueue = [];
    private readonly Queue<GetLeaderboardQueueItem> m_getAroundPlayerQueue = [];

    /// <summary>When the player last asked to see each leaderboard anew, in real time since the start.</summary>
    private readonly Dictionary<string, double> m_lastRefreshTimes = [];

    private string? m_gettingAroundPlayerName;
    private int m_lastGetGlobalTime;
    private int m_lastGetAroundPlayerTime;

    /// <summary>The top of a leaderboard has come.</summary>
    public static event Action<string>? getGlobalLeaderboardSuccessEvent;

    /// <summary>The places around the player have come.</summary>
    public static event Action<string>? getAroundPlayerLeaderboardSuccessEvent;

    /// <param name="leaderboardName">The leaderboard.</param>
    /// <param name="startPosition">The first place wanted, counted from 0.</param>
    /// <param name="maxResults">How many.</param>
    public void QueueGetGlobalLeaderboard(string? leaderboardName, int startPosition, int maxResults)
    {
        if (startPosition >= 0)
            Enqueue(m_getGlobalQueue, leaderboardName, startPosition, maxResults);
    }

    public void QueueGetAroundPlayerLeaderboard(string? leaderboardName, int maxResults) =>
        Enqueue(m_getAroundPlayerQueue, leaderboardName, 0, maxResults);

    public bool HasQueuedGetAroundPlayerLeaderboard(string leaderboardName) =>
        m_getAroundPlayerQueue.Any(item => item.leaderboardName == leaderboardName);

    /// <summary>Whether the places around the player are being asked for at this moment.</summary>
    public bool IsGettingAroundPlayerLeaderboard(string leaderboardName) =>
        PlayFabManager.instance.getLeaderboardAroundPlayerPendingRequest != null && m_gettingAroundPlayerName == leaderboardName;

    public bool CanGetGlobalLeaderboard() => PlayFabManager.instance.getLeaderboardPendingRequest == null
        && HasPassed(m_lastGetGlobalTime, config?.getGlobalLeaderboardWaitPeriod);

    public bool CanGetAroundPlayerLeaderboard() => PlayFabManager.instance.getLeaderboardAroundPlayerPendingRequest == null
        && HasPassed(m_lastGetAroundPlayerTime, config?.getAroundPlayerLeaderboardWaitPeriod);

    public double GetLastRefreshTime(string leaderboardName) => m_lastRefreshTimes.GetValueOrDefault(leaderboardName);

    public void SetLastRefreshTime(string leaderboardName, double lastRefreshTime) =>
        m_lastRefreshTimes[leaderboardName] = lastRefreshTime;

    public void OnGetGlobalLeaderBoardSuccess(string leaderboardName, CloudScriptGetLeaderboardResult? result)
    {
        if (result == null || GetLeaderboardModel(leaderboardName, createIfEmpty: true) is not { } model)
            return;
        if (result.Leaderboard is { } entries)
            model.SetGlobalEntries(entries.ConvertAll(entry => new LeaderboardEntryModel(entry)));
        m_lastGetGlobalTime = TimeManager.instance.GetServerTime();
        getGlobalLeaderboardSuccessEvent.Raise(leaderboardName);
    }

    public void OnGetAroundPlayerLeaderBoardSuccess(string leaderboardName, CloudScriptGetLeaderboardResult? result)
    {
        if (result == null || GetLeaderboardModel(leaderboardName, createIfEmpty: true) is not { } model)
            return;
        if (result.Leaderboard is { } entries)
            model.SetAroundPlayerEntries(entries.ConvertAll(entry => new LeaderboardEntryModel(entry)));
        m_lastGetAroundPlayerTime = TimeManager.instance.GetServerTime();
        getAroundPlayerLeaderboardSuccessEvent.Raise(leaderboardName);
    }

    private void ReadNextLeaderboards()
    {
        var backend = PlayFabManager.instance;
        if (m_getGlobalQueue.Count > 0 && CanGetGlobalLeaderboard())
        {
            var item = m_getGlobalQueue.Dequeue();
            backend.StartSteps(backend.GetLeaderboard(
                item.leaderboardName, item.startPosition, item.maxResults, OnGetGlobalLeaderBoardSuccess));
        }
        if (m_getAroundPlayerQueue.Count > 0 && CanGetAroundPlayerLeaderboard())
        {
            var item = m_getAroundPlayerQueue.Dequeue();
            m_gettingAroundPlayerName = item.leaderboardName;
            backend.StartSteps(backend.GetLeaderboardAroundPlayer(
                item.leaderboardName, item.maxResults, OnGetAroundPlayerLeaderBoardSuccess));
        }
    }

    private void ForgetReading()
    {
        m_getGlobalQueue.Clear();
        m_getAroundPlayerQueue.Clear();
        m_lastGetGlobalTime = m_lastGetAroundPlayerTime = 0;
    }

    /// <summary>A leaderboard that waits already keeps its turn, but what is wanted of it is the latest.</summary>
    private static void Enqueue(Queue<GetLeaderboardQueueItem> queue, string? leaderboardName, int startPosition, int maxResults)
    {
        if (string.IsNullOrEmpty(leaderboardName) || maxResults < 1)
            return;
        var item = queue.FirstOrDefault(waiting => waiting.leaderboardName == leaderboardName);
        if (item == null)
            queue.Enqueue(item = new GetLeaderboardQueueItem(leaderboardName));
        (item.startPosition, item.maxResults) = (startPosition, maxResults);
    }

    /// <summary>A last time that is still to come was noted by a wrong clock.</summary>
    private static bool HasPassed(int lastTime, int? waitPeriod)
    {
        var passed = TimeManager.instance.GetServerTime() - lastTime;
        return passed < 0 || passed >= (waitPeriod ?? 0);
    }
}
