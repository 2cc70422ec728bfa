using Halvix;
using Moonforge.Engine.Animation;
using Moonforge.Engine.Values;

namespace Moonforge.Hud;

/// <summary>An icon with an amount that counts up or down to a new one, in another colour meanwhile.</summary>
public class IconAndAmountBehaviour : IconAndLabelBehaviour
{
    private const double NOTHING_SHOWN = double.MinValue;

    public bool tweenAmount;

    /// <summary>Where there is little room, fewer.</summary>
    public int digits = 4;

    public Color amountIncrementColor = Color.White;
    public Color amountDecrementColor = Color.White;

    protected double m_currentAmount;
    private double m_startAmount;
    private double m_endAmount = NOTHING_SHOWN;
    private Color m_amountOriginalColor;
    private Tween? m_amountTweenDescr;

    public bool isCounting => m_amountTweenDescr != null;

    /// <summary>Shows a new amount, after some seconds if need be. The first one is there at once.</summary>
    public void RefreshAmount(double newAmount, float delay)
    {
        if (!tweenAmount || m_endAmount == NOTHING_SHOWN)
        {
            m_startAmount = m_endAmount = m_currentAmount = newAmount;
            RefreshDisplayAmount();
            return;
        }
        if (newAmount == m_endAmount)
            return;
        if (m_amountTweenDescr != null)
        {
            m_amountTweenDescr.Cancel();
            m_startAmount = m_endAmount;
        }
        m_endAmount = newAmount;
        var rises = newAmount > m_startAmount;
        if (rises)
            TweenIcon();
        labelColor = rises ? amountIncrementColor : amountDecrementColor;
        m_amountTweenDescr = Tween.Value(Object, 0, 1, iconTweenTime, Count).Delay(delay).InRealTime().OnDone(EndCount);
    }

    public virtual void RefreshDisplayAmount() => labelText = StringUtil.AbbreviateStandardNotation(m_currentAmount, digits, trimTrailingZeros: true);

    /// <summary>The label has this colour whenever it doesn't count.</summary>
    public void SetOriginalLabelColor(Color color)
    {
        m_amountOriginalColor = color;
        if (!isCounting)
            labelColor = color;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        m_amountOriginalColor = labelColor;
    }

    private void Count(float t)
    {
        m_currentAmount = t <= 0 ? m_startAmount : t >= 1 ? m_endAmount : m_startAmount + (m_endAmount - m_startAmount) * t;
        RefreshDisplayAmount();
    }

    private void EndCount()
    {
        m_amountTweenDescr = null;
        m_startAmount = m_endAmount;
        labelColor = m_amountOriginalColor;
    }
}
