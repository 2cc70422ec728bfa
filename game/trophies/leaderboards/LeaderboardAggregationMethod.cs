namespace Moonforge.Trophies;

/// <summary>Which score of several counts.</summary>
public enum LeaderboardAggregationMethod
{
    None,
    Last,
    Maximum,
}
