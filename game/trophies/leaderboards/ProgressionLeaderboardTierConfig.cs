using Moonforge.Economy;

namespace Moonforge.Trophies;

/// <summary>What some places of a leaderboard pay, the first and the last of them included.</summary>
public class ProgressionLeaderboardTierConfig
{
    public int minPosition;

    public int maxPosition = int.MaxValue;

    public IReward? reward;
}
