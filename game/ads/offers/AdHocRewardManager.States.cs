using Moonforge.Core;
using Moonforge.Session;

namespace Moonforge.Ads;

/// <summary>How offers come, rest and come back. They are looked at in turns, one each second.</summary>
public sealed partial class AdHocRewardManager
{
    private const float UPDATE_INTERVAL = 1;
    private const string START_TIMESTAMP = "AdHocRewardOfferStartTimestamp_";
    private const string COOLDOWN_TIMESTAMP = "AdHocRewardCooldownStartTimestamp_";
    private const string VIEWED = "AdHocRewardOfferViewed_";

    private readonly Queue<AdHocOfferConfig> m_offerQueue = [];
    private float m_updateIntervalCounter;

    private static UserManager user => UserManager.instance;

    /// <summary>The player sees the offer: its time runs from the first look on.</summary>
    public void StartOfferTimeReward(string name)
    {
        if (user.GetFlag(VIEWED + name))
            return;
        user.SetTimer(START_TIMESTAMP + name, TimeManager.instance.GetServerTime());
        user.SetFlag(VIEWED + name, true);
    }

    /// <summary>Ends an offer; then it rests.</summary>
    public void DismissAdHocReward(string name)
    {
        if (!m_offerCache.ContainsKey(name))
            return;
        m_offerCache[name] = AdHocOfferState.Inactive;
        user.SetTimer(COOLDOWN_TIMESTAMP + name, TimeManager.instance.GetServerTime());
        ClearBoard(name);
        onActiveAdHocRewardStatusChange.Raise(name);
    }

    /// <summary>Lets chance decide whether an offer comes.</summary>
    public bool TryActivateOffer(string name)
    {
        if (!m_offerCache.ContainsKey(name) || !IsOfferEligible(name))
            return false;
        if (RandomSource.Range(0, 100) < 100 - GetOffer(name)!.percentChanceToSuppress)
            return Activate(name);
        DismissAdHocReward(name);
        return false;
    }

    /// <summary>Lets an offer come or go by its times, and shows those that are there. True when it has come, or may stay.</summary>
    public bool TryUpdateAdHocRewardState(string name)
    {
        var isActive = UpdateState(name);
        ShowOnBoard();
        return isActive;
    }

    protected override void OnUpdate()
    {
        m_updateIntervalCounter += Clock.DeltaTime;
        if (m_updateIntervalCounter < UPDATE_INTERVAL)
            return;
        m_updateIntervalCounter = 0;
        if (!initialized || !IsEnabled())
            return;
        if (m_offerQueue.TryDequeue(out var offer))
            TryUpdateAdHocRewardState(offer.name ?? "");
        else
            config!.offers?.ForEach(m_offerQueue.Enqueue);
    }

    private bool UpdateState(string name)
    {
        if (!m_offerCache.ContainsKey(name) || GetOffer(name) is not { } offer)
            return false;
        // What the player can't take any more shouldn't stand there.
        if (IsOfferActive(name) && !IsOfferEligible(name))
        {
            DismissAdHocReward(name);
            return false;
        }
        var now = TimeManager.instance.GetServerTime();
        var (start, rest) = (user.GetTimer(START_TIMESTAMP + name), user.GetTimer(COOLDOWN_TIMESTAMP + name));
        var wasViewed = user.GetFlag(VIEWED + name);
        var isOver = wasViewed && now >= start + offer.offerPeriod;
        if (isOver && start >= rest)
        {
            if (now - start >= offer.offerPeriod + offer.cooldownPeriod)
                return TryActivateOffer(name);
            DismissAdHocReward(name);
            return false;
        }
        if (wasViewed && now >= rest + offer.cooldownPeriod)
            return TryActivateOffer(name);
        // The first time it comes for sure.
        return !isOver && start == 0 && IsOfferEligible(name) && Activate(name);
    }

    private bool Activate(string name)
    {
        m_offerCache[name] = AdHocOfferState.Active;
        return true;
    }
}
