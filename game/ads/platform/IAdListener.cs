namespace Moonforge.Ads;

/// <summary>What the platform of the films and offers tells. An error may come without words.</summary>
public interface IAdListener
{
    void OnRewardedVideoOpened();

    /// <summary>The player has seen enough. It may come after the film has closed.</summary>
    void OnRewardedVideoRewarded();

    void OnRewardedVideoClosed();

    void OnRewardedVideoShowFailed(string? error);

    void OnOfferWallOpened();

    void OnOfferWallClosed();

    void OnOfferWallShowFailed(string? error);

    /// <summary>Something was earned: so many "credits".</summary>
    void OnOfferWallCredited(Dictionary<string, object>? credit);

    void OnOfferWallCreditsFailed(string? error);

    void OnInterstitialShown();

    void OnInterstitialClosed();

    void OnInterstitialShowFailed(string? error);

    void OnInterstitialLoadFailed(string? error);
}
