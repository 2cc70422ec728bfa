using Halvix;
using Moonforge.Engine.Drawing;

namespace Moonforge.Hud;

/// <summary>
/// Puts a spark on the edge of a bar while it glides up, the brighter the faster it is, and lets a gleam run across it
/// once it is full. A bar that jumps has neither, nor have weak devices.
/// </summary>
public sealed class FillLight : Component
{
    /// <summary>The share of the bar that fills in a second when the spark is at its brightest.</summary>
    private const float FULL_SPEED = 0.8f;

    /// <summary>A glide slows down so much that its end can't be seen.</summary>
    private const double NEARLY_FULL = 0.985;

    private const float GLEAM_TIME = 0.3f;
    private const float GLEAM_WIDTH = 0.5f;

    /// <summary>What the gleam runs across.</summary>
    public Image? surface;

    /// <summary>Kept at the fill's edge by the bar.</summary>
    public Image? marker;

    private BaseProgressBarBehaviour? m_bar;
    private double m_share;
    private float m_gleam = 1;

    protected override void OnCreated()
    {
        m_bar = GetComponent<BaseProgressBarBehaviour>();
        ShowSpark(0);
        Enabled = !QualitySettingsHelper.IsLowEndDevice();
    }

    protected override void OnDisabled()
    {
        ShowSpark(0);
        ShowGleam(1);
    }

    protected override void OnAnimate()
    {
        if (m_bar is not { maxValue: > 0 })
            return;
        var share = m_bar.currentValue / m_bar.maxValue;
        var way = m_bar.tweenValue > m_bar.currentValue ? share - m_share : 0;
        if (way > 0 && share >= NEARLY_FULL && m_share < NEARLY_FULL && m_bar.tweenValue >= m_bar.maxValue)
            m_gleam = 0;
        m_share = share;
        ShowSpark(Math.Min((float)way / Math.Max(Clock.DeltaTime, 0.001f) / FULL_SPEED, 1));
        if (m_gleam < 1)
            ShowGleam(Math.Min(m_gleam + Clock.UnscaledDeltaTime / GLEAM_TIME, 1));
    }

    private void ShowSpark(float strength)
    {
        if (!marker.Exists())
            return;
        marker.Enabled = strength > 0.05f;
        marker.Color = marker.Color.WithAlpha(strength);
    }

    private void ShowGleam(float place)
    {
        m_gleam = place;
        if (!surface.Exists())
            return;
        surface.Shine = place < 1 ? 1 : 0;
        surface.ShineWidth = GLEAM_WIDTH;
        surface.ShinePosition = (1 + 2 * GLEAM_WIDTH) * place - GLEAM_WIDTH;
    }
}
