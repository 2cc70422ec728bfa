using Moonforge.Engine.Input;
using Moonforge.Engine.UI;

namespace Moonforge.Hud;

/// <summary>
/// Repeats the click of the button on its object while it is held down, faster and faster. What comes to lie over it, such as
/// a dialog, ends that.
/// </summary>
public sealed class ButtonPressAndHoldHandler : Component, IPointerDown, IPointerUp, IPointerExit
{
    private const float START_INTERVAL = 0.4f;
    private const float INTERVAL_DECREASE_PER_UPDATE_PERCENT = 0.2f;
    private const float MIN_INTERVAL = 0.001f;
    private const int MAX_PURCHASES_PER_UPDATE = 10;

    /// <summary>Seconds held that no click has used up yet.</summary>
    private float m_pressedFillTank;
    private float m_pressInterval = START_INTERVAL;
    private int m_dueClicks;
    private Button? button;

    public bool isPressed { get; private set; }

    /// <summary>As if the finger had gone: no more clicks until it is pressed anew.</summary>
    private void Release()
    {
        isPressed = false;
        m_dueClicks = 0;
        m_pressedFillTank = 0;
        m_pressInterval = START_INTERVAL;
    }

    public void SetInteractable(bool interactable)
    {
        if (button.Exists())
            button.Interactable = interactable;
    }

    void IPointerDown.OnPointerDown(PointerEvent pointer) => isPressed = true;

    void IPointerUp.OnPointerUp(PointerEvent pointer) => Release();

    void IPointerExit.OnPointerExit(PointerEvent pointer) => isPressed = false;

    protected override void OnCreated() => button = GetComponent<Button>();

    /// <summary>Nobody tells a button that is hidden when the finger goes.</summary>
    protected override void OnDisabled() => Release();

    protected override void OnUpdate()
    {
        if (!isPressed || button is not { Interactable: true })
            return;
        m_pressedFillTank += Clock.DeltaTime;
        var clicks = Math.Min((int)(m_pressedFillTank / m_pressInterval), MAX_PURCHASES_PER_UPDATE);
        if (clicks < 1)
            return;
        if (HitTest.At(Pointer.Position) is not { } hit || (hit != Object && !hit.IsBelow(Object)))
        {
            isPressed = false;
            return;
        }
        Pointer.SpendPress();
        m_pressedFillTank -= clicks * m_pressInterval;
        m_pressInterval = Math.Max(m_pressInterval * (1 - INTERVAL_DECREASE_PER_UPDATE_PERCENT), MIN_INTERVAL);
        for (m_dueClicks = clicks; m_dueClicks > 0 && button.Interactable; m_dueClicks--)
            button.Click();
    }
}
