using System.Numerics;
using Moonforge.Engine.Animation;

namespace Moonforge.Hud;

/// <summary>Pulses its object once when asked: to another scale and back.</summary>
public sealed class ScaleTween : Component
{
    public Easing easeType = Easing.OutQuad;

    /// <summary>The scale to go to, whatever the object's own is.</summary>
    public float tweenScale = 1;
    public float tweenTime = 1;

    private Vector2 m_originalScale;
    private Tween? m_tween;

    public Vector2 localScale { get => Object.LocalScale; set => Object.LocalScale = value; }

    public void StartTween()
    {
        CancelTween();
        m_tween = Tween.Scale(Object, new Vector2(tweenScale), tweenTime / 2).Ease(easeType).InRealTime()
            .Repeat(2, comesBack: true).OnDone(CancelTween);
    }

    public void CancelTween()
    {
        if (m_tween == null)
            return;
        m_tween.Cancel();
        m_tween = null;
        localScale = m_originalScale;
    }

    protected override void OnCreated() => m_originalScale = localScale;
}
