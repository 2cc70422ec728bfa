using Moonforge.Core;

namespace Moonforge.Trophies;

/// <summary>A player's place on a leaderboard.</summary>
public class LeaderboardEntryModel : BaseModel, ICellData
{
    /// <summary>Nobody: here the list leaves some places out.</summary>
    public LeaderboardEntryModel() { }

    public LeaderboardEntryModel(CloudScriptLeaderboardEntry entry)
    {
        playFabId = entry.PlayFabId;
        displayName = DisplayNameHelper.GetLeaderboardDisplayName(entry.DisplayName, entry.PlayFabId);
        position = entry.StatValue > 0 ? entry.Position + 1 : 0;
        score = entry.StatValue;
    }

    public string playFabId { get; } = "";

    public string? displayName { get; }

    /// <summary>Counted from 1; 0 without a score.</summary>
    public int position { get; }

    /// <summary>As it is kept, packed by a <see cref="BaseLeaderboardScore"/>.</summary>
    public double score { get; }

    public string? GetId() => playFabId;
}
