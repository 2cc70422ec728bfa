using System.Globalization;
using Moonforge.Engine.Animation;
using Moonforge.Engine.Assets;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Text;
using Moonforge.Engine.Values;

namespace Moonforge.Hud;

/// <summary>
/// A value between two ends, shown as a bar with a text. It jumps to <see cref="currentValue"/> or glides to
/// <see cref="tweenValue"/>. Set the maximum first.
/// </summary>
public abstract class BaseProgressBarBehaviour : Component
{
    private const double NO_TARGET = double.MinValue;

    /// <summary>How close the bar comes to its target, as a share of the range, before it takes the target itself.</summary>
    private const float CLOSE_ENOUGH = 0.0001f;

    private const float PULSE_ALPHA = 0.3f;
    private const float PULSE_TIME = 0.75f;

    /// <summary>Raised after every step of a glide.</summary>
    public event Action<BaseProgressBarBehaviour>? OnTweenListeners;

    public Image? icon;
    public Image? fill;
    public Label? label;

    /// <summary>About the seconds that a glide takes.</summary>
    public float smoothTime = 0.5f;

    /// <summary>Replaces the usual text.</summary>
    public Func<BaseProgressBarBehaviour, string>? textFormatter;

    public bool clampToMaxValue = true;
    public bool wholeNumbers = true;
    public bool percentProgress;
    public Label? minValueText;
    public Label? maxValueText;

    /// <summary>The fill's colours below and at the maximum. A transparent one leaves the fill as it is.</summary>
    public Color fillingBarColor;
    public Color filledBarColor;

    protected double m_currentValue;
    private double m_minValue;
    private double m_maxValue;
    private double m_tweenValue = NO_TARGET;
    private float m_dampVelocity;
    private Color m_startColor;

    public double currentValue
    {
        get => m_currentValue;
        set
        {
            if (value == m_currentValue)
                return;
            m_tweenValue = NO_TARGET;
            m_currentValue = Limit(value, 0);
            Refresh();
        }
    }

    public double minValue
    {
        get => m_minValue;
        set
        {
            if (value == m_minValue)
                return;
            m_minValue = value;
            minValueText?.Text = Format(value);
            Refresh();
        }
    }

    public double maxValue
    {
        get => m_maxValue;
        set
        {
            if (value == m_maxValue)
                return;
            m_maxValue = value;
            maxValueText?.Text = Format(value);
            Refresh();
        }
    }

    /// <summary>Where the bar glides to; below 0 when it rests. A target that moves on doesn't slow it down.</summary>
    public double tweenValue
    {
        get => m_tweenValue;
        set
        {
            if (m_tweenValue < 0)
                m_dampVelocity = 0;
            m_tweenValue = Limit(value, 0);
        }
    }

    public Sprite? iconSprite
    {
        get => icon?.Sprite;
        set => icon?.Sprite = value;
    }

    public Sprite? fillSprite
    {
        get => fill?.Sprite;
        set => fill?.Sprite = value;
    }

    public Color fillColor
    {
        get => fill?.Color ?? Color.White;
        set => fill?.Color = value;
    }

    public abstract void ShowProgress(bool show);

    /// <summary>Lets the fill pulse until <see cref="StopAnimation"/>.</summary>
    public void StartAnimation()
    {
        if (!fill.Exists())
            return;
        m_startColor = fill.Color;
        Tween.Color(fill, m_startColor.WithAlpha(PULSE_ALPHA), PULSE_TIME).Ease(Easing.Linear).Repeat(comesBack: true);
    }

    public void StopAnimation()
    {
        if (!fill.Exists())
            return;
        Tween.CancelAll(fill.Object);
        fill.Color = m_startColor;
    }

    /// <summary>Moves the value on its way to the target, which it never passes.</summary>
    protected virtual void UpdateCurrentValue(double dampedValue) => m_currentValue = m_currentValue < m_tweenValue
        ? Math.Min(dampedValue, m_tweenValue)
        : Math.Max(dampedValue, m_tweenValue);

    protected abstract void RefreshSlider();

    /// <summary>Shows what the template says, now that the parts are there.</summary>
    protected override void OnCreated()
    {
        m_currentValue = Limit(m_currentValue, 0);
        m_tweenValue = Limit(m_tweenValue, NO_TARGET);
        if (m_currentValue != 0)
            Refresh();
    }

    protected override void OnUpdate()
    {
        if (m_tweenValue < 0)
            return;
        if (m_tweenValue == m_currentValue)
            m_tweenValue = NO_TARGET;
        else
            Glide();
        Refresh();
    }

    protected virtual string FormatDefaultText()
    {
        if (percentProgress)
        {
            var full = Math.Abs(m_maxValue) == 0 || Math.Abs(m_currentValue) >= Math.Abs(m_maxValue);
            var percent = full ? 100 : (float)m_currentValue / (float)m_maxValue * 100;
            return wholeNumbers ? $"{(int)percent} %" : string.Create(CultureInfo.InvariantCulture, $"{percent:F1} %");
        }
        return wholeNumbers
            ? $"{Format(Math.Round(m_currentValue))}/{Format(Math.Round(m_maxValue))}"
            : $"{Format(m_currentValue)}/{Format(m_maxValue)}";
    }

    /// <summary>A value's share of the way from the minimum to the maximum.</summary>
    protected float GetFraction(double value) =>
        m_maxValue > m_minValue ? (float)((value - m_minValue) / (m_maxValue - m_minValue)) : 0;

    private void Glide()
    {
        var target = GetFraction(m_tweenValue);
        if (clampToMaxValue)
            target = target.Clamp(0, 1);
        var fraction = Smooth(GetFraction(m_currentValue), target, Clock.DeltaTime);
        if (Math.Abs(target - fraction) < CLOSE_ENOUGH)
            m_currentValue = m_tweenValue;
        else
            UpdateCurrentValue(m_minValue + (m_maxValue - m_minValue) * fraction);
        if (m_currentValue == m_tweenValue)
            m_tweenValue = NO_TARGET;
        m_currentValue = Limit(m_currentValue, m_minValue);
        OnTweenListeners.Raise(this);
    }

    /// <summary>One step of a movement that slows down towards its target and doesn't swing.</summary>
    private float Smooth(float current, float target, float seconds)
    {
        var omega = 2 / Math.Max(smoothTime, 0.0001f);
        var x = omega * seconds;
        var decay = 1 / (1 + x + 0.48f * x * x + 0.235f * x * x * x);
        var change = current - target;
        var step = (m_dampVelocity + omega * change) * seconds;
        m_dampVelocity = (m_dampVelocity - omega * step) * decay;
        var next = target + (change + step) * decay;
        if (target > current != next > target)
            return next;
        m_dampVelocity = 0;
        return target;
    }

    private void Refresh()
    {
        RefreshSlider();
        label?.Text = textFormatter?.Invoke(this) ?? FormatDefaultText();
        if (fillingBarColor.A > 0 && filledBarColor.A > 0)
            fillColor = m_currentValue >= m_maxValue ? filledBarColor : fillingBarColor;
    }

    /// <summary>In a template the maximum may come later.</summary>
    private double Limit(double value, double min) => clampToMaxValue && !Object.IsTemplate ? value.Clamp(min, m_maxValue) : value;

    private static string Format(double value) => value.ToString(CultureInfo.InvariantCulture);
}
