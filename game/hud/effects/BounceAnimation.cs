using System.Numerics;
using Moonforge.Engine.Animation;

namespace Moonforge.Hud;

/// <summary>Lets its object grow and shrink, for ever or a number of times.</summary>
public sealed class BounceAnimation : Component
{
    public float startScale = 1;
    public float endScale = 1.2f;
    public float time = 0.5f;

    /// <summary>How many ways there and back, each counted; -1 never ends.</summary>
    public int intervals = -1;

    private Tween? m_tween;

    public void StartBounceAnimation()
    {
        if (m_tween != null)
            return;
        m_tween = Tween.Value(Object, startScale, endScale, time, SetScale).Ease(Easing.OutBack).InRealTime()
            .Repeat(Math.Max(intervals, -1), comesBack: true).OnDone(() => m_tween = null);
    }

    public void StopBounceAnimation()
    {
        m_tween?.Cancel();
        m_tween = null;
    }

    protected override void OnStart() => StartBounceAnimation();

    protected override void OnDestroyed() => StopBounceAnimation();

    private void SetScale(float scale)
    {
        if (Enabled)
            Object.LocalScale = new Vector2(scale);
    }
}
