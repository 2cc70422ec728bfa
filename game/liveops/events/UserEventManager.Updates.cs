using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Prestige;
using Moonforge.Production;
using Moonforge.Purchases;
using Moonforge.Session;
using Moonforge.Tutorials;
using Moonforge.Views;

namespace Moonforge.LiveOps;

/// <summary>What happens by itself as the calendar moves on: a run is announced once, and the way out of one that is over.</summary>
public sealed partial class UserEventManager
{
    internal const string HAS_SEEN_EVENT_INTERSTITIAL_FLAG = "HasSeenEventInterstitial_";

    /// <summary>Seconds between two looks at the calendar.</summary>
    private const float UPDATE_INTERVAL = 1;

    private enum RedDotState
    {
        NotReady,
        On,
        Off,
    }

    private float m_intervalTimer;

    /// <summary>The run that was open at the last look.</summary>
    private UserEventScheduleConfig? m_openRun;
    private BaseDialog? m_expireDialog;
    private bool m_expireDialogActive;
    private bool m_refreshRedDotStateOnNextUpdate;
    private RedDotState m_redDotState;

    /// <summary>The run that the dot speaks of.</summary>
    private string? m_redDotEventScheduleName;

    /// <summary>Marks the way to a run that the player hasn't looked at.</summary>
    public bool ShouldShowRedDot() => m_redDotState == RedDotState.On;

    public void TurnOffRedDot()
    {
        if (m_redDotState == RedDotState.On)
            m_redDotState = RedDotState.Off;
    }

    public void RefreshRedDotState()
    {
        if (GameManager.instance.gameMode != GameMode.Default || !IsReadyAndUnlocked() || GetEligibleScheduleName() is not { } scheduleName)
            return;
        if (m_redDotState == RedDotState.NotReady || scheduleName != m_redDotEventScheduleName)
            m_redDotState = RedDotState.On;
        m_redDotEventScheduleName = scheduleName;
    }

    /// <summary>Tells of the open run, once, and only when nothing else is before the player.</summary>
    public void TryDisplayInterstitialDialog()
    {
        if (!IsInMainGame() || IsPlayerBusy() || GetEligibleScheduleConfig() is not { } schedule)
            return;
        var flag = HAS_SEEN_EVENT_INTERSTITIAL_FLAG + schedule.name;
        if (UserManager.instance.GetFlag(flag))
            return;
        UserManager.instance.SetFlag(flag, true);
        DialogHelper.DisplayUserEventInfoDialog();
    }

    protected override void OnUpdate()
    {
        if (!GameManager.IsReady())
            return;
        m_intervalTimer += Clock.DeltaTime;
        if (m_intervalTimer < UPDATE_INTERVAL)
            return;
        m_intervalTimer = 0;
        RefreshUserEventPromoGameboardLocations();
        if (!IsReadyAndUnlocked())
            return;
        if (m_refreshRedDotStateOnNextUpdate)
            RefreshRedDotState();
        m_refreshRedDotStateOnNextUpdate = false;
        var hasRunEnded = m_openRun?.GetTimeSinceEnded() > 0;
        m_openRun = GetEligibleScheduleConfig();
        if (GameManager.instance.gameMode == GameMode.UserEvent)
        {
            LeaveExpiredEvent();
            return;
        }
        TryDisplayInterstitialDialog();
        if (hasRunEnded)
            TryClaimLastExpiredEventRewards();
    }

    protected override void OnPause(bool paused)
    {
        if (!paused)
            RefreshRedDotState();
    }

    /// <summary>In the middle of something nobody wants to hear of events.</summary>
    public static bool IsPlayerBusy() => ViewManager.instance is not { activeDialog: null, speech: null }
        || IdleManager.instance.isPlayerAway
        || PrestigeManager.instance.resetting
        || IAPManager.instance.HasPendingPurchase();

    /// <summary>Says that the event is over. However that is put away, the way leads home.</summary>
    private void LeaveExpiredEvent()
    {
        if (activatedSchedule == null || activatedSchedule.GetTimeLeftToEnd() >= 1 || m_expireDialog is { isClosed: false })
            return;
        if (m_expireDialogActive)
        {
            GoHome();
            return;
        }
        m_expireDialogActive = true;
        m_expireDialog = DialogHelper.DisplayNarratorAlertDialog(
            LocalizationManager.instance.GetPrefixedText("AlertMessage_", "UserEventExpired"),
            CommonNarrator.PROSPECTOR_NEUTRAL,
            GoHome,
            hideCurrentDialog: true);
    }

    private void GoHome()
    {
        m_expireDialogActive = false;
        ViewManager.instance.CloseAllDialogs();
        GameManager.instance.StartSteps(GameManager.instance.SwitchModeToDefault());
    }
}
