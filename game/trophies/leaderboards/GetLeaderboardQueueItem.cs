namespace Moonforge.Trophies;

/// <summary>A part of a leaderboard that is to be read.</summary>
public sealed class GetLeaderboardQueueItem(string leaderboardName)
{
    public string leaderboardName { get; } = leaderboardName;

    /// <summary>Counted from 0.</summary>
    public int startPosition { get; set; }

    public int maxResults { get; set; }
}
