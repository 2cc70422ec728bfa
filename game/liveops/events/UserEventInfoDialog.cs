using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Engine.Assets;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Text;
using Moonforge.Engine.UI;
using Moonforge.Hud;
using Moonforge.Platform;
using Moonforge.Session;
using Moonforge.Views;

namespace Moonforge.LiveOps;

/// <summary>What the event is, when, what it brings, and the way there.</summary>
public sealed class UserEventInfoDialog : BaseDialog
{
    public ProgressBarBehaviour? timerProgressBar;
    public Label? timerTitleText;
    public Label? timerText;
    public Image? banner;
    public Label? descriptionText;
    public RewardCellLayout? rewardCellLayout;
    public Button? goToEventButton;

    private UserEventCountdown m_countdown;

    public void Populate()
    {
        m_countdown.Refresh();
        RefreshEvent();
    }

    public void RefreshEvent()
    {
        if (m_countdown.template is { } template)
            ShowEvent(template);
        frame?.SetBackground(GetFrameSprite("BackgroundEvent"));
        frame?.SetHeader(GetFrameSprite("HeaderEvent"));
        RefreshTimerText();
    }

    public void RefreshTimerText()
    {
        if (m_countdown.LocalizeTimeLeft() is not { } timeLeft)
            return;
        SetText(timerText, timeLeft);
        timerProgressBar?.maxValue = m_countdown.isEventActive ? m_countdown.duration : 1;
        timerProgressBar?.currentValue = m_countdown.isEventActive ? m_countdown.duration - m_countdown.secondsLeft : 0;
    }

    public void OnGoToEventButtonClick()
    {
        var name = m_countdown.schedule?.name;
        TrackNavEvent(AnalyticsHelper.NAV_ACTION_CLICKED, "GoToEventButton", name);
        if (string.IsNullOrEmpty(name))
        {
            Log.Warning("Unable to go to event, no eligible event schedule found.", this);
            return;
        }
        ViewManager.instance.CloseAllDialogs();
        ViewManager.instance.DismissAllInteractiveDoobers();
        GameManager.instance.StartSteps(GameManager.instance.SwitchModeToUserEvent(name));
    }

    public void OnFAQButtonClick() => DialogHelper.DisplayUserEventFAQDialog();

    protected override void OnUpdate()
    {
        if (!m_countdown.IsDue())
            return;
        if (m_countdown.Refresh())
            RefreshEvent();
        else
            RefreshTimerText();
    }

    private void ShowEvent(UserEventTemplateConfig template)
    {
        var events = UserEventManager.instance;
        var isActive = m_countdown.isEventActive;
        SetTitleText(template.LocalizeName());
        SetSprite(banner, isActive ? template.GetBanner() : template.GetClosedBanner());
        SetText(descriptionText, template.LocalizeDescription());
        var rewards = isActive ? events.GetEligibleEventRewards() : events.GetUpcomingEventRewards();
        rewardCellLayout?.PopulateCells(RewardHelper.CombineRewards(rewards), sort: true);
        SetText(timerTitleText, LocalizationManager.instance.GetPrefixedText(
            "InfoMessage_", isActive ? "UserInfoDialog_EventTimeRemaining" : "UserInfoDialog_EventStartTimeRemaining"));
        timerProgressBar?.Object.SetActive(isActive);
        SetActive(goToEventButton, isActive);
        if (isActive)
        {
            events.TurnOffRedDot();
            UserManager.instance.SetTimer(
                UserEventManager.NAVIGATION_BUTTON_HIGHLIGHT_LAST_SEEN, TimeManager.instance.GetServerTime(), GameMode.Default);
        }
    }

    private static Sprite? GetFrameSprite(string key) =>
        SpriteManager.instance.LoadPrefixedSprite("Dialog_", key, gameMode: GameMode.UserEvent);
}
