using Moonforge.Core;

namespace Moonforge.Trophies;

/// <summary>Knows which trophies the player has reached. There are none to reach yet.</summary>
public sealed class TrophyManager : BaseManager<TrophyManager>
{
    public Dictionary<string, int> achievedTrophyCountsByType { get; } = [];

    public int GetAchievedTrophyCount(string trophyType) => achievedTrophyCountsByType.GetValueOrDefault(trophyType);

    public ITrophyConfig? GetTrophyConfig(string trophyName) => null;

    public bool HasUnclaimedRewards(string trophyName, string trophyType) => false;
}
