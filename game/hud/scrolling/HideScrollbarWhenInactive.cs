using Moonforge.Engine.Animation;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.UI;

namespace Moonforge.Hud;

/// <summary>Shows the scrollbar on its object only while the list moves.</summary>
public sealed class HideScrollbarWhenInactive : Component
{
    private const float TWEEN_TIME = 0.5f;
    private const float HIDE_SCROLLBAR_DELAY = 0.75f;
    private const float EPSILON = 0.01f;

    private Scrollbar? m_scrollbar;
    private CanvasGroup? m_canvasGroup;
    private float m_prevValue;
    private float m_hideTimer = HIDE_SCROLLBAR_DELAY;
    private bool m_hiding = true;

    protected override void OnStart()
    {
        m_scrollbar = GetComponent<Scrollbar>();
        m_canvasGroup = GetComponent<CanvasGroup>();
        if (m_scrollbar != null)
            m_prevValue = m_scrollbar.Value;
        else
            Log.Error(Name + " does not have a Scrollbar.", this);
        if (m_canvasGroup != null)
            m_canvasGroup.Alpha = 0;
        else
            Log.Error(Name + " does not have a CanvasGroup.", this);
    }

    protected override void OnUpdate()
    {
        if (!m_scrollbar.Exists())
            return;
        var change = Math.Abs(m_scrollbar.Value - m_prevValue);
        m_prevValue = m_scrollbar.Value;
        // A jump from end to end is no scrolling.
        if (change is > EPSILON and < 1)
            Show();
        if (m_hiding)
            return;
        m_hideTimer += Clock.UnscaledDeltaTime;
        if (m_hideTimer >= HIDE_SCROLLBAR_DELAY)
            Hide();
    }

    private void Show()
    {
        Tween.CancelAll(Object);
        if (m_canvasGroup.Exists())
            m_canvasGroup.Alpha = 1;
        m_hiding = false;
        m_hideTimer = 0;
    }

    private void Hide()
    {
        Tween.CancelAll(Object);
        if (m_canvasGroup.Exists())
            Tween.Alpha(m_canvasGroup, 0, TWEEN_TIME).InRealTime();
        m_hiding = true;
    }
}
