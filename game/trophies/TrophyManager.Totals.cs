namespace Moonforge.Trophies;

/// <summary>How many tiers of each type are reached, paid and possible.</summary>
public sealed partial class TrophyManager
{
    public Dictionary<string, int> achievedTrophyCountsByType { get; } = [];

    public Dictionary<string, int> claimedTrophyCountsByType { get; } = [];

    public Dictionary<string, int> maxTrophyCountsByType { get; } = [];

    public int GetAchievedTrophyCount(string trophyType) => achievedTrophyCountsByType.GetValueOrDefault(trophyType);

    public int GetClaimedTrophyCount(string trophyType) => claimedTrophyCountsByType.GetValueOrDefault(trophyType);

    public int GetMaxTrophyCount(string trophyType) => maxTrophyCountsByType.GetValueOrDefault(trophyType);

    public void SetAchievedTrophyCount(string trophyType, int count) => achievedTrophyCountsByType[trophyType] = count;

    public void SetClaimedTrophyCount(string trophyType, int count) => claimedTrophyCountsByType[trophyType] = count;

    public void SetMaxTrophyCount(string trophyType, int count) => maxTrophyCountsByType[trophyType] = count;

    public void IncrementAchievedTrophyCount(string trophyType, int increment) =>
        SetAchievedTrophyCount(trophyType, GetAchievedTrophyCount(trophyType) + increment);

    public void IncrementClaimedTrophyCount(string trophyType, int increment) =>
        SetClaimedTrophyCount(trophyType, GetClaimedTrophyCount(trophyType) + increment);

    public void IncrementMaxTrophyCount(string trophyType, int increment) =>
        SetMaxTrophyCount(trophyType, GetMaxTrophyCount(trophyType) + increment);
}
