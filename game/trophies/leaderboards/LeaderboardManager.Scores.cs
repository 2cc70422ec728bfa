using Halvix;
using Moonforge.Core;
using Moonforge.Session;

namespace Moonforge.Trophies;

/// <summary>Sends the player's scores.</summary>
public sealed partial class LeaderboardManager
{
    /// <summary>The closed table behind the class names in settings.</summary>
    private static readonly Dictionary<string, Func<BaseLeaderboardScore>> s_scoreTypes = new()
    {
        [nameof(BaseLeaderboardScore)] = () => new BaseLeaderboardScore(),
        [nameof(EventResourceLeaderboardScore)] = () => new EventResourceLeaderboardScore(),
        [nameof(SoftWallProgressionLeaderboardScore)] = () => new SoftWallProgressionLeaderboardScore(),
        [nameof(EventProgressionLeaderboardScore)] = () => new EventProgressionLeaderboardScore(),
    };

    private readonly List<BaseStatisticUpdate> m_statisticUpdateQueue = [];

    /// <summary>Handed over, and not yet confirmed. What failed goes out again with the next score.</summary>
    private readonly List<BaseStatisticUpdate> m_pendingStatisticUpdates = [];

    /// <summary>When a score of each name was last sent, in real time since the start.</summary>
    private readonly Dictionary<string, double> m_leaderboardUpdateTimes = [];

    private int m_lastStatisticUpdateTime;

    /// <summary>Scores have arrived: the names of their leaderboards.</summary>
    public static event Action<List<string>>? updateLeaderboardsSuccessEvent;

    /// <summary>A new score of a class by its name.</summary>
    public static BaseLeaderboardScore? CreateLeaderboardScore(string scoreType)
    {
        if (s_scoreTypes.TryGetValue(scoreType, out var create))
            return create();
        Log.Warning("unknown score type: " + scoreType);
        return null;
    }

    /// <summary>Sends a score soon. Of several that wait the latest counts.</summary>
    public void UpdateLeaderboard(string? leaderboardName, double updateValue)
    {
        if (string.IsNullOrEmpty(leaderboardName))
            return;
        SetLeaderboardUpdateTime(leaderboardName, Clock.RealTime);
        var update = new BaseStatisticUpdate(leaderboardName, ConvertUtil.ToInt32(updateValue, suppressDebugLog: true), updateValue);
        var waiting = m_statisticUpdateQueue.FindIndex(other => other.StatisticName == leaderboardName);
        if (waiting < 0)
            m_statisticUpdateQueue.Add(update);
        else
            m_statisticUpdateQueue[waiting] = update;
    }

    public bool CanUpdateLeaderboards() => PlayFabManager.instance.updatePlayerStatisticsPendingRequest == null
        && HasPassed(m_lastStatisticUpdateTime, config?.updateLeaderboardsWaitPeriod);

    public float GetAfterUpdateWaitPeriod() => config?.getAfterUpdateWaitPeriod ?? 0;

    public void SetLeaderboardUpdateTime(string? leaderboardName, double updateTime)
    {
        if (string.IsNullOrEmpty(leaderboardName))
            Log.Warning("Cannot set leaderboard update time; leaderboardName is null or empty.", this);
        else
            m_leaderboardUpdateTimes[leaderboardName] = updateTime;
    }

    public double GetLeaderboardUpdateTime(string? leaderboardName)
    {
        if (!string.IsNullOrEmpty(leaderboardName))
            return m_leaderboardUpdateTimes.GetValueOrDefault(leaderboardName);
        Log.Warning("Cannot get leaderboard update time; leaderboardName is null or empty.", this);
        return 0;
    }

    /// <summary>Whether a score was sent in this run, long enough ago to be counted by now.</summary>
    public bool HasLeaderboardBeenUpdatedAndWaitTimeHasElapsed(string leaderboardName) =>
        GetLeaderboardUpdateTime(leaderboardName) is > 0 and var updateTime
        && Clock.RealTime - updateTime > GetAfterUpdateWaitPeriod();

    public void OnUpdateLeaderboardsSuccess()
    {
        var names = m_pendingStatisticUpdates.ConvertAll(update => update.StatisticName);
        m_pendingStatisticUpdates.Clear();
        m_lastStatisticUpdateTime = TimeManager.instance.GetServerTime();
        updateLeaderboardsSuccessEvent.Raise(names);
    }

    private void SendScores()
    {
        if (m_statisticUpdateQueue.Count == 0 || !CanUpdateLeaderboards())
            return;
        m_pendingStatisticUpdates.AddRange(m_statisticUpdateQueue);
        m_statisticUpdateQueue.Clear();
        var backend = PlayFabManager.instance;
        backend.StartSteps(backend.UpdatePlayerStatistics(m_pendingStatisticUpdates, OnUpdateLeaderboardsSuccess));
    }

    private void ForgetScores()
    {
        m_statisticUpdateQueue.Clear();
        m_pendingStatisticUpdates.Clear();
        m_leaderboardUpdateTimes.Clear();
        m_lastStatisticUpdateTime = 0;
    }
}
