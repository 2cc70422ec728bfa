using Moonforge.Session;

namespace Moonforge.Trophies;

/// <summary>The player's own place.</summary>
public sealed partial class ProgressionLeaderboardManager
{
    private const string LAST_POSITION_COUNTER_KEY = "ProgressionLeaderboardLastPosition";

    /// <summary>A request waits until the latest score is counted.</summary>
    private bool m_isDelayed;

    /// <summary>The place was asked for and has not come yet.</summary>
    public bool isWaitingForLatestPosition { get; private set; }

    public LeaderboardEntryModel? GetCurrentLeaderboardEntry() =>
        LeaderboardManager.instance.GetLeaderboardModel(GetLeaderboardName())?.currentUserEntry;

    /// <summary>0 without a place.</summary>
    public int GetCurrentPosition() => GetCurrentLeaderboardEntry()?.position ?? 0;

    public int GetCurrentTier() => GetTier(GetCurrentPosition());

    /// <summary>The place before the latest score was sent.</summary>
    public int GetLastPosition() => UserManager.instance.GetCounter(LAST_POSITION_COUNTER_KEY);

    public void SetLastPosition(int position) => UserManager.instance.SetCounter(LAST_POSITION_COUNTER_KEY, position);

    public void GetLeaderboardPosition(float delay) => StartSteps(GetLeaderboardPositionInternal(delay));

    /// <summary>Asks for the player's place after some seconds, unless somebody has done so already.</summary>
    public IEnumerator<Wait> GetLeaderboardPositionInternal(float delay)
    {
        if (!IsEnabledAndUnlocked() || IsPositionOnItsWay())
            yield break;
        var leaderboardName = GetLeaderboardName();
        isWaitingForLatestPosition = true;
        if (delay > 0)
        {
            m_isDelayed = true;
            try
            {
                yield return Wait.Seconds(delay);
            }
            finally
            {
                m_isDelayed = false;
            }
        }
        LeaderboardManager.instance.QueueGetAroundPlayerLeaderboard(leaderboardName, GetAroundPlayerResultsCount());
    }

    /// <summary>A request that has failed leaves nothing but the mark, and must not stand in the way of the next.</summary>
    private bool IsPositionOnItsWay() => isWaitingForLatestPosition
        && (m_isDelayed || LeaderboardManager.instance.IsGettingAroundPlayerLeaderboard(GetLeaderboardName()));

    private void OnUpdateLeaderboardsSuccess(List<string> leaderboardNames)
    {
        if (leaderboardNames.Contains(GetLeaderboardName()))
            GetLeaderboardPosition(LeaderboardManager.instance.GetAfterUpdateWaitPeriod());
    }

    private void OnGetAroundPlayerLeaderboardSuccess(string leaderboardName)
    {
        if (leaderboardName == GetLeaderboardName())
            isWaitingForLatestPosition = false;
    }
}
