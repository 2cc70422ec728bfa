namespace Moonforge.Ads;

/// <summary>Adverts between two screens. The game shows none.</summary>
public sealed partial class AdPlatformManager
{
    private string? m_interstitialAdContextTracking;

    public static event Action<bool>? interstitialAdViewCompleteEvent;

    public bool isInterstitialAdPlaying { get; private set; }

    public bool IsInterstitialAdAvailable() => platform?.isInterstitialReady == true;

    public void LoadInterstitialAd() => platform?.LoadInterstitial();

    public bool PlayInterstitialAd(string contextTracking)
    {
        if (isInterstitialAdPlaying)
        {
            Log.Warning("Trying to play interstitial ad when one is already playing.", this);
            return false;
        }
        m_interstitialAdContextTracking = contextTracking;
        isInterstitialAdPlaying = true;
        platform?.ShowInterstitial();
        return true;
    }

    void IAdListener.OnInterstitialShown() => TrackAd("ad_start", "Interstitial", m_interstitialAdContextTracking, isOptional: false);

    void IAdListener.OnInterstitialClosed()
    {
        TrackAd("ad_end", "Interstitial", m_interstitialAdContextTracking);
        EndInterstitialAd(true);
    }

    void IAdListener.OnInterstitialShowFailed(string? error)
    {
        EndInterstitialAd(false);
        ReportError("SuperSonicInterstitialAd", "InterstitialAdShowFailedEvent", error);
    }

    void IAdListener.OnInterstitialLoadFailed(string? error) =>
        ReportError("SuperSonicInterstitialAd", "InterstitialAdLoadFailedEvent", error);

    private void EndInterstitialAd(bool success)
    {
        interstitialAdViewCompleteEvent.Raise(success);
        isInterstitialAdPlaying = false;
        m_interstitialAdContextTracking = null;
    }
}
