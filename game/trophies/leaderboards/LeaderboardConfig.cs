namespace Moonforge.Trophies;

/// <summary>How often leaderboards are read and written, and where they are kept. All waits are seconds.</summary>
public class LeaderboardConfig
{
    public int getGlobalLeaderboardWaitPeriod;

    public int getAroundPlayerLeaderboardWaitPeriod;

    public int updateLeaderboardsWaitPeriod;

    /// <summary>So long after a score was sent the leaderboard is worth another look.</summary>
    public float getAfterUpdateWaitPeriod;

    /// <summary>Scripts keep the leaderboards: short, but with scores of any size.</summary>
    public bool useShortLeaderboard;

    /// <summary>What such a script does with a new score.</summary>
    public LeaderboardAggregationMethod aggregationMethod;
}
