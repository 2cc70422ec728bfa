using Moonforge.Core;

namespace Moonforge.Trophies;

/// <summary>Sends scores and reads who is ahead.</summary>
public sealed class LeaderboardManager : BaseManager<LeaderboardManager>
{
    /// <summary>Whether scores go to the short leaderboards that scripts keep.</summary>
    public bool UseShortLeaderboard() => false;

    public bool UseShortLeaderboardForStatistic(string statisticName) => UseShortLeaderboard();

    public LeaderboardAggregationMethod GetLeaderboardAggregationMethod() => LeaderboardAggregationMethod.None;
}
