/*
 * Swings a label's colour between two values in real time while the component is enabled. OnStart
 * finds the label and remembers its colour before the first swing; disabling cancels the tween and
 * puts that colour back, and enabling starts it anew.
 */
using Moonforge.Engine.Animation;
using Moonforge.Engine.Text;
using Moonforge.Engine.Values;

namespace Moonforge.Hud;

/// <summary>Lets the text on its object go back and forth between two colours.</summary>
public sealed class BounceTextColor : Component
{
    public Color fromColor = Color.White;
    public Color toColor = Color.White;
    public float time = 0.5f;

    private Label? m_label;
    private Color m_originalColor;
    private Tween? m_tween;

    public void StartBounceAnimation()
    {
        // Does nothing while a tween runs, or before OnStart has found a label, so both OnStart
        // and OnEnabled may call it.
        if (m_tween != null || !m_label.Exists())
            return;
        m_label.Color = fromColor;
        m_tween = Tween.Color(m_label, toColor, time).InRealTime().Repeat(comesBack: true);
    }

    public void StopBounceAnimation()
    {
        if (m_tween == null)
            return;
        m_tween.Cancel();
        m_tween = null;
        m_label!.Color = m_originalColor;
    }

    protected override void OnStart()
    {
        m_label = GetComponent<Label>();
        if (m_label != null)
            m_originalColor = m_label.Color;
        StartBounceAnimation();
    }

    protected override void OnEnabled() => StartBounceAnimation();

    protected override void OnDisabled() => StopBounceAnimation();
}
