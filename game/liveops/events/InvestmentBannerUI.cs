using Moonforge.Engine.Drawing;
using Moonforge.Engine.Text;
using Moonforge.Views;

namespace Moonforge.LiveOps;

/// <summary>The event's sign: what it is, and how long. It glows while the event is open.</summary>
public sealed class InvestmentBannerUI : BaseViewBehaviour
{
    public Image? glow;
    public Image? eventIcon;
    public Label? timerText;

    private UserEventCountdown m_countdown;

    public void RefreshEvent()
    {
        m_countdown.Refresh();
        if (m_countdown.template?.GetIcon() is { } icon)
            eventIcon?.Sprite = icon;
        glow?.Object.SetActive(m_countdown.isEventActive);
        RefreshTimerText();
    }

    public void RefreshTimerText() => timerText?.Text = m_countdown.LocalizeTimeLeft(1) ?? timerText?.Text;

    protected override void OnCreated() => RefreshEvent();

    protected override void OnUpdate()
    {
        if (m_countdown.IsDue())
            RefreshEvent();
    }
}
