namespace Moonforge.Trophies;

/// <summary>A place on a leaderboard, counted from 0.</summary>
public sealed class CloudScriptLeaderboardEntry
{
    public string DisplayName = "";
    public string PlayFabId = "";
    public int Position;
    public double StatValue;
}
