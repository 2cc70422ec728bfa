namespace Moonforge.Ads;

/// <summary>What the game asks of whoever shows films and offers.</summary>
public interface IAdPlatform
{
    /// <summary>Hears how things go, always on the main thread.</summary>
    IAdListener? listener { get; set; }

    bool isRewardedVideoAvailable { get; }

    bool isInterstitialReady { get; }

    /// <param name="appKey">The game's, which the environment names.</param>
    /// <param name="userId">The player's, always the same one.</param>
    /// <param name="segment">Players who are treated in a way of their own; none are all others.</param>
    void Start(string appKey, string userId, string? segment);

    void ShowRewardedVideo(string? placementName);

    void ShowOfferWall();

    /// <summary>Asks what the player has earned at the offer wall.</summary>
    void RequestOfferWallCredits();

    void LoadInterstitial();

    void ShowInterstitial();
}
