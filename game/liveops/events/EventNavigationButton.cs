using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Text;
using Moonforge.Hud;

namespace Moonforge.LiveOps;

/// <summary>The way to the event, and from there to its goals. It is there as long as one is open or announced.</summary>
public sealed class EventNavigationButton : BaseNavigationButton
{
    public Image? icon;
    public Label? timerText;

    /// <summary>Has the time, which nobody needs before the way is open.</summary>
    public SceneObject? banner;

    /// <summary>Has the dot while the player hasn't looked at an open event.</summary>
    public SceneObject? notificationContainer;

    private UserEventCountdown m_countdown;

    private static UserEventManager events => UserEventManager.instance;

    public override void Populate(NavigationBar navigationBar)
    {
        base.Populate(navigationBar);
        banner?.SetActive(CanSelect());
        RefreshEvent();
    }

    public override string GetDisabledText() => LocalizationManager.instance.GetText(
        $"{nameof(EventNavigationButton)}_Disabled", new Dictionary<string, string> { ["prestigeLevel"] = events.GetUnlockLevel().ToString() });

    public override bool CanSelect() => events.IsReadyAndUnlocked();

    public override void Select()
    {
        base.Select();
        events.DisplayDialog();
        Deselect(goBack: false);
        navigationBar?.UpdateButtonHighlightState();
    }

    public void RefreshEvent()
    {
        m_countdown.Refresh();
        isAvailable = m_countdown.schedule != null || GameManager.instance.gameMode == GameMode.UserEvent;
        if (m_countdown.template?.GetIcon() is { } eventIcon)
            icon?.Sprite = eventIcon;
        NotificationDotUtil.SetNotificationDotVisibility(notificationContainer, events.ShouldShowRedDot(), NotificationDotUtil.RED_DOT);
        RefreshTimerText();
    }

    public void RefreshTimerText() => timerText?.Text = m_countdown.LocalizeTimeLeft(1) ?? timerText?.Text;

    protected override void OnUpdate()
    {
        if (m_countdown.IsDue())
            RefreshEvent();
    }
}
