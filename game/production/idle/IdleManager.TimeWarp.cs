using Moonforge.Economy;

namespace Moonforge.Production;

/// <summary>Hours that pass in a moment.</summary>
public sealed partial class IdleManager
{
    /// <summary>Lets the whole town work for so many seconds at once, and tells what came of it.</summary>
    public List<IReward>? ProcessTimeWarp(int timeWarpDuration, bool displayDialog) => null;

    /// <summary>What such a time would bring; nothing changes.</summary>
    public List<IReward>? GetTimeWarpRewards(int timeWarpDuration) => null;

    public Dictionary<string, double> CalculateTimeWarpResourcesGained(int timeWarpDuration) => [];
}
