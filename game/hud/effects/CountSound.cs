using Moonforge.Content;

namespace Moonforge.Hud;

/// <summary>Ticks while the amount on its object counts. Several that count at once tick together.</summary>
public sealed class CountSound : Component
{
    private IconAndAmountBehaviour? m_amount;
    private string m_shownText = "";

    protected override void OnCreated() => m_amount = GetComponent<IconAndAmountBehaviour>();

    protected override void OnLateUpdate()
    {
        if (m_amount is not { isCounting: true } || m_amount.labelText == m_shownText)
            return;
        m_shownText = m_amount.labelText;
        AudioManager.instance.PlayEffect("UI_Count", supressWarning: true);
    }
}
