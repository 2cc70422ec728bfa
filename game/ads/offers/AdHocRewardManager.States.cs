using Halvix;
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

    /// <summary>Seconds until an offer goes by itself; below 0 when they are over.</summary>
    public int GetRemainingOfferTime(string name) =>
        TimeHelper.GetTimeRemainingUntilEvent(user.GetTimer(START_TIMESTAMP + name) + GetOfferPeriod(name));

    /// <summary>Seconds until an offer has rested; below 0 when they are over.</summary>
    public int GetRemainingCooldowmTime(string name) =>
        TimeHelper.GetTimeRemainingUntilEvent(user.GetTimer(COOLDOWN_TIMESTAMP + name) + GetCooldownPeriod(name));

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
        if (RandomSource.Range(0, 100) < 100 - GetPercentChanceToSupress(name))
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
        if (!initialized || !GameManager.IsReady() || !IsEnabled())
            return;
        if (m_offerQueue.TryDequeue(out var offer))
            TryUpdateAdHocRewardState(offer.name ?? "");
        else
            config!.offers?.ForEach(m_offerQueue.Enqueue);
    }

    private bool UpdateState(string name)
    {
        if (!m_offerCache.ContainsKey(name))
            return false;
        // What the player can't take any more shouldn't stand there.
        if (IsOfferActive(name) && !IsOfferEligible(name))
        {
            DismissAdHocReward(name);
            return false;
        }
        var (start, rest) = (user.GetTimer(START_TIMESTAMP + name), user.GetTimer(COOLDOWN_TIMESTAMP + name));
        var wasViewed = user.GetFlag(VIEWED + name);
        var isOver = wasViewed && GetRemainingOfferTime(name) <= 0;
        if (isOver && start >= rest)
        {
            if (GetRemainingOfferTime(name) + GetCooldownPeriod(name) <= 0)
                return TryActivateOffer(name);
            DismissAdHocReward(name);
            return false;
        }
        if (wasViewed && HasRested(name))
            return TryActivateOffer(name);
        // The first time it comes for sure.
        return !isOver && start == 0 && IsOfferEligible(name) && Activate(name);
    }

    /// <summary>A rest that begins more than a day from now was noted by a wrong clock, and would keep the offer away for as long.</summary>
    private bool HasRested(string name) => GetRemainingCooldowmTime(name) <= 0
        || TimeHelper.GetTimeRemainingUntilEvent(user.GetTimer(COOLDOWN_TIMESTAMP + name)) > TimeUtil.SECONDS_PER_DAY;

    private bool Activate(string name)
    {
        m_offerCache[name] = AdHocOfferState.Active;
        return true;
    }
}
