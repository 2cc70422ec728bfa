namespace Moonforge.Ads;

/// <summary>An offer that is paid for by watching a film.</summary>
public interface IVideoOfferConfig
{
    string? GetName();

    string? GetRewardVideoName();

    string? GetPlacementName();

    int GetBonusMultiplier();
}
