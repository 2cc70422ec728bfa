namespace Moonforge.Trophies;

/// <summary>A part of a leaderboard, whichever way it came.</summary>
public sealed class CloudScriptGetLeaderboardResult
{
    /// <summary>None when the answer could not be read.</summary>
    public List<CloudScriptLeaderboardEntry>? Leaderboard;
    public DateTime? NextReset;
    public int Version;
}
