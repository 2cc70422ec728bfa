using Moonforge.Core;

namespace Moonforge.Ads;

/// <summary>A film that pays, or multiplies what was earned already.</summary>
public class AdHocVideoOfferConfig : AdHocOfferConfig, IVideoOfferConfig
{
    [NameOf<RewardVideoConfig>]
    public string? rewardVideoName;

    public int bonusMultiplier;

    /// <summary>What the platform calls this place in the game.</summary>
    public string? placementName;

    public string? GetName() => name;

    public string? GetRewardVideoName() => rewardVideoName;

    public string? GetPlacementName() => placementName;

    public int GetBonusMultiplier() => bonusMultiplier;
}
