using Moonforge.Economy;
using Moonforge.Rules;

namespace Moonforge.Ads;

/// <summary>When a film may be offered, and what it pays.</summary>
public class RewardVideoConfig
{
    public string? name;

    /// <summary>Those that count something also count the films that were seen.</summary>
    public List<IPrerequisite>? prereqs;

    public List<IReward>? rewards;
}
