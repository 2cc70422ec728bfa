using System.Numerics;
using Halvix;

namespace Moonforge.Hud;

/// <summary>
/// Lets its object swell a little when it comes into view, on top of however else it comes. What grows from small begins
/// to swell on its way. Weak devices go without.
/// </summary>
public sealed class Overshoot : Component
{
    private const float START_SCALE = 0.6f;

    /// <summary>How much larger it gets, as a share of its size.</summary>
    public float amount = 0.03f;

    public float time = 0.24f;

    private float m_passed;

    protected override void OnCreated() => Enabled = !QualitySettingsHelper.IsLowEndDevice();

    protected override void OnEnabled() => m_passed = 0;

    protected override void OnDisabled() => Object.Entrance = Matrix3x2.Identity;

    protected override void OnAnimate()
    {
        if (m_passed >= time || Object.LocalScale.X < START_SCALE)
            return;
        m_passed = Math.Min(m_passed + Clock.UnscaledDeltaTime, time);
        // At rest at both ends, so that neither is seen.
        var swing = (1 - MathF.Cos(2 * MathF.PI * m_passed / time)) / 2;
        Object.Entrance = Matrix3x2.CreateScale(1 + amount * swing, Object.LocalRect.Center);
    }
}
