/*
 * Loads a gleam onto its button and sends it across at whole-second intervals. Enabling starts
 * SetUp, which loads the asset once after a second's wait, or destroys the component on a low-end
 * device. From then on OnUpdate compares the clock with the last shimmer and calls Shimmer when
 * the interval is up.
 */
using System.Numerics;
using Halvix;
using Moonforge.Content;
using Moonforge.Engine.Animation;
using Moonforge.Engine.Drawing;

namespace Moonforge.Hud;

/// <summary>Sends a gleam across its button every few seconds. Weak devices go without.</summary>
public sealed class ButtonShimmer : Component
{
    private const string SHIMMER_ASSET_PATH = "intro/Shimmer";

    /// <summary>How far the gleam runs, in widths of the button.</summary>
    public float shimmerLength = 4;
    public int shimmerInterval = 8;
    public float shimmerTweenTime = 1;

    private SceneObject? m_shimmer;
    private SceneObject? m_container;
    private double m_lastShimmer;
    private bool m_initialized;

    private static double currentSecond => Math.Floor(Clock.RealTime);

    public void Shimmer()
    {
        m_lastShimmer = currentSecond;
        if (!m_shimmer.Exists() || !m_container.Exists())
            return;
        m_shimmer.SetActive(true);
        Tween.CancelAll(m_container);
        m_container.AnchoredPosition = Vector2.Zero;
        // The distance follows the button's current width: 200 wide with a length of 4 gives 800
        // units. The run is made twice.
        Tween.MoveAnchored(m_container, new Vector2(Object.Width * shimmerLength, 0), shimmerTweenTime).Ease(Easing.Linear).Repeat(2);
    }

    protected override void OnEnabled()
    {
        m_shimmer?.SetActive(true);
        StartSteps(SetUp());
    }

    protected override void OnDisabled() => m_shimmer?.SetActive(false);

    protected override void OnUpdate()
    {
        var passed = currentSecond - m_lastShimmer;
        // Both times are whole seconds, so the remainder is exact: after a shimmer at 100 with an
        // interval of 8, the next comes at 108. Shimmer then sets the time anew, and the test
        // above zero stops further calls within that second.
        if (m_initialized && passed > 0 && passed % shimmerInterval == 0)
            Shimmer();
    }

    private IEnumerator<Wait> SetUp()
    {
        // Also done when enabled again, so the wait starts over.
        m_lastShimmer = currentSecond;
        if (m_initialized)
            yield break;
        if (QualitySettingsHelper.IsLowEndDevice())
        {
            Destroy();
            yield break;
        }
        yield return Wait.Seconds(1);
        m_shimmer = AssetManager.instance.InstantiateAsset(SHIMMER_ASSET_PATH);
        if (m_shimmer == null)
            yield break;
        m_shimmer.SetParent(Object);
        if (m_shimmer.TryGetComponent<Mask>(out var mask))
            mask.Radius = Object.Height / 3;
        m_container = m_shimmer.Find("ShContainer");
        m_shimmer.SetActive(false);
        m_initialized = true;
    }
}
