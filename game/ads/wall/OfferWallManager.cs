using System.Globalization;
using Halvix;
using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.LiveOps;
using Moonforge.Platform;
using Moonforge.Rules;
using Moonforge.Session;
using Moonforge.Views;

namespace Moonforge.Ads;

/// <summary>Small favours that pay in Starglass. As long as some may be owed, it asks for them every now and then.</summary>
public sealed class OfferWallManager : ResettableManager<OfferWallManager>
{
    private const string LAST_OFFERWALL_ENGAGEMENT_TIMESTAMP = "lastOfferwallEngagementTimestamp";

    private int m_lastOfferWallPoll;
    private int m_failedAlertsDisplayed;

    public OfferWallConfig? config { get; private set; }

    private static AdPlatformManager platform => AdPlatformManager.instance;

    public override IEnumerator<Wait> PreInitialize()
    {
        config = ConfigManager.instance.GetConfig<OfferWallConfig>();
        if (config == null)
            Log.Warning("Unable to load offer wall config.", this);
        yield return Wait.NextFrame;
    }

    public bool IsEnabled() => config != null && PrerequisiteHelper.CheckPrerequisites(GetEnablePrerequisites());

    public bool IsOfferWallAvailable() => IsEnabled() && platform.isOfferWallAvailable;

    public void DisplayOfferWall(string trackingOrigin)
    {
        AnalyticsHelper.TrackNavActionEvent(trackingOrigin, "Offerwall", null, AnalyticsHelper.NAV_ACTION_CLICKED);
        platform.ShowOfferWall(trackingOrigin);
    }

    public bool IsPromoActive() =>
        IsOfferWallAvailable() && GetPromoBonus() > 0 && PrerequisiteHelper.CheckPrerequisites(GetPromoPrerequisites());

    public List<IPrerequisite>? GetEnablePrerequisites() => config?.enablePrereqs;

    public List<IPrerequisite>? GetPromoPrerequisites() => config?.promoPrereqs;

    public int GetPromoBonus() => config?.promoBonus ?? 0;

    public int GetMaxFailedAlerts() => config?.maxFailedAlerts ?? int.MaxValue;

    public int GetPollingCheckInterval() => config?.pollingCheckInterval ?? int.MaxValue;

    public int GetPollingEngagementInterval() => config?.pollingEngagementInterval ?? int.MaxValue;

    /// <summary>In seconds.</summary>
    public int GetPromoTimeLeft() => PrerequisiteHelper.GetPrerequisite<EndPrerequisite>(GetPromoPrerequisites())?.GetTimestamp() is > 0 and var end
        ? TimeHelper.GetTimeRemainingUntilEvent(end)
        : 0;

    protected override void OnCreated()
    {
        AdPlatformManager.offerWallOpenedEvent += OnOpened;
        AdPlatformManager.offerWallClosedEvent += OnClosed;
        AdPlatformManager.offerWallShowFailedEvent += OnShowFailed;
        AdPlatformManager.offerWallCreditedEvent += OnCredited;
        AdPlatformManager.offerWallGetCreditsFailedEvent += OnGetCreditsFailed;
    }

    protected override void OnDestroyed()
    {
        AdPlatformManager.offerWallOpenedEvent -= OnOpened;
        AdPlatformManager.offerWallClosedEvent -= OnClosed;
        AdPlatformManager.offerWallShowFailedEvent -= OnShowFailed;
        AdPlatformManager.offerWallCreditedEvent -= OnCredited;
        AdPlatformManager.offerWallGetCreditsFailedEvent -= OnGetCreditsFailed;
    }

    protected override void OnUpdate()
    {
        if (!initialized || !GameManager.IsReady())
            return;
        OnCredited();
        if (platform.isOfferWallOpened || TimeHelper.GetTimeElapsedSinceEvent(m_lastOfferWallPoll) <= GetPollingCheckInterval() || !IsEnabled())
            return;
        var lastLook = UserManager.instance.GetTimer(LAST_OFFERWALL_ENGAGEMENT_TIMESTAMP);
        // After a look it asks at least once, however late that is: many leave right after their favour.
        if (lastLook > 0 && (m_lastOfferWallPoll <= lastLook || TimeHelper.GetTimeElapsedSinceEvent(lastLook) < GetPollingEngagementInterval()))
            platform.PollOfferWall();
        m_lastOfferWallPoll = TimeManager.instance.GetServerTime();
    }

    /// <summary>Nobody sees the game behind the wall.</summary>
    private void OnOpened()
    {
        UserManager.instance.SetTimer(LAST_OFFERWALL_ENGAGEMENT_TIMESTAMP, TimeManager.instance.GetServerTime());
        SessionManager.instance.SaveUser();
        ViewManager.instance.SetMainCameraEnabled(false);
    }

    private void OnClosed()
    {
        ViewManager.instance.SetMainCameraEnabled(true);
        if (platform.GetOfferWallCreditQueueCount() == 0)
            DisplayAlert("CreditDelay");
    }

    private void OnShowFailed()
    {
        ViewManager.instance.SetMainCameraEnabled(true);
        DisplayFailedAlert("Unavailable");
    }

    private void OnGetCreditsFailed() => DisplayFailedAlert("CreditFailed");

    private void DisplayFailedAlert(string message)
    {
        if (m_failedAlertsDisplayed >= GetMaxFailedAlerts())
            return;
        m_failedAlertsDisplayed++;
        DisplayAlert(message);
    }

    private static void DisplayAlert(string message)
    {
        var texts = LocalizationManager.instance;
        DialogHelper.DisplayAlertDialog(
            texts.GetText("AlertMessage_OfferWallTitle"), texts.GetText("AlertMessage_OfferWall" + message), forceClose: true);
    }

    /// <summary>During a restart there may be no player to send them to. Then they wait.</summary>
    private void OnCredited()
    {
        while (GameManager.IsReady() && platform.DequeueNextOfferWallCredit() is { } credit)
        {
            if (int.TryParse($"{credit.GetValueOrDefault("credits")}", CultureInfo.InvariantCulture, out var credits) && credits >= 1)
                Grant(credits);
        }
    }

    private static void Grant(int credits)
    {
        var transaction = new EconomyAnalyticsEvent { type = "OfferWall" };
        List<IReward> rewards =
        [
            new InboxReward
            {
                reward = new ResourceReward { resourceName = ResourceName.PREMIUM, amount = credits },
                customNameKey = "InboxItemName_Favour",
                prefab = PrefabManager.instance.GetPrefixedPrefabNameForCurrentGameMode("Chest_", "Common"),
                tags = [InboxTag.OFFERWALL_CREDIT_REWARD],
            },
        ];
        RewardHelper.ApplyRewards(rewards, displayMessages: true);
        AnalyticsHelper.TrackEvent(transaction);
        PlayFabManager.instance.WritePlayerEvent("player_credited_offerwall", new() { ["Rewards"] = rewards });
        // The wall pays them out only once.
        SessionManager.instance.SaveUserImmediately();
    }
}
