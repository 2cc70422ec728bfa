using Moonforge.Core;

namespace Moonforge.Trophies;

/// <summary>Knows which trophies the player has reached.</summary>
public sealed class TrophyManager : BaseManager<TrophyManager>
{
    public Dictionary<string, int> achievedTrophyCountsByType { get; } = [];

    public int GetAchievedTrophyCount(string trophyType) => achievedTrophyCountsByType.GetValueOrDefault(trophyType);
}
