using Moonforge.Core;
using Moonforge.Platform;
using Moonforge.Session;

namespace Moonforge.Ads;

/// <summary>The list of offers that pay in Starglass.</summary>
public sealed partial class AdPlatformManager
{
    private const string OFFERWALL_VIEWED = "OfferwallViewed";

    private readonly Queue<Dictionary<string, object>> m_offerWallCreditQueue = [];
    private string? m_offerWallContextTracking;

    public static event Action? offerWallOpenedEvent;

    public static event Action? offerWallClosedEvent;

    public static event Action? offerWallShowFailedEvent;

    /// <summary>Something was earned, and waits in the queue.</summary>
    public static event Action? offerWallCreditedEvent;

    public static event Action? offerWallGetCreditsFailedEvent;

    public bool isOfferWallAvailable => adAgentInitialized;

    public bool isOfferWallOpened { get; private set; }

    public void ShowOfferWall(string? contextTracking)
    {
        if (!isOfferWallAvailable || isOfferWallOpened)
        {
            Log.Warning(isOfferWallOpened ? "Offer Wall is already opened." : "Offer Wall is not available.", this);
            return;
        }
        m_offerWallContextTracking = contextTracking;
        platform?.ShowOfferWall();
    }

    /// <summary>Asks for what was earned and hasn't been told yet.</summary>
    public void PollOfferWall()
    {
        if (!isOfferWallOpened)
            platform?.RequestOfferWallCredits();
    }

    public int GetOfferWallCreditQueueCount() => m_offerWallCreditQueue.Count;

    public Dictionary<string, object>? DequeueNextOfferWallCredit() => m_offerWallCreditQueue.TryDequeue(out var credit) ? credit : null;

    void IAdListener.OnOfferWallOpened()
    {
        if (isOfferWallOpened)
            return;
        TrackAd("ad_start", "Offerwall", m_offerWallContextTracking, isOptional: true);
        if (!UserManager.instance.GetFlag(OFFERWALL_VIEWED, GameMode.Default))
        {
            Attribute(PivoraManager.instance.adjustFirstOfferwall);
            UserManager.instance.SetFlag(OFFERWALL_VIEWED, true, GameMode.Default);
        }
        Attribute(PivoraManager.instance.adjustOfferwall);
        offerWallOpenedEvent.Raise();
        isOfferWallOpened = true;
    }

    void IAdListener.OnOfferWallClosed()
    {
        if (isOfferWallOpened)
            offerWallClosedEvent.Raise();
        LeaveOfferWall();
    }

    void IAdListener.OnOfferWallShowFailed(string? error)
    {
        offerWallShowFailedEvent.Raise();
        LeaveOfferWall();
        ReportError("SuperSonicOfferWall", "OfferwallShowFailEvent", error);
    }

    void IAdListener.OnOfferWallCredited(Dictionary<string, object>? credit)
    {
        if (credit == null)
            return;
        m_offerWallCreditQueue.Enqueue(credit);
        TrackAd("ad_end", "Offerwall", m_offerWallContextTracking, reward: JsonUtil.SerializeObject(credit));
        offerWallCreditedEvent.Raise();
    }

    void IAdListener.OnOfferWallCreditsFailed(string? error)
    {
        offerWallGetCreditsFailedEvent.Raise();
        ReportError("SuperSonicOfferWall", "GetOfferwallCreditsFailEvent", error);
    }

    private void LeaveOfferWall()
    {
        isOfferWallOpened = false;
        m_offerWallContextTracking = null;
    }
}
