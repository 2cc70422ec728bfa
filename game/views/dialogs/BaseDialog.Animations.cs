using System.Numerics;
using Moonforge.Engine.Animation;
using Moonforge.Engine.Drawing;

namespace Moonforge.Views;

/// <summary>How dialogs come and go. All of it runs in real time.</summary>
public abstract partial class BaseDialog
{
    private const float TWEEN_TIME = 0.15f;
    private const float SMALL = 0.25f;

    private Tween? m_popIn;

    /// <summary>It has yet to come into full view.</summary>
    private bool isComing => m_popIn is { IsOver: false };

    private float alpha
    {
        get => root.GetComponent<CanvasGroup>()?.Alpha ?? 1;
        set
        {
            if (root.GetComponent<CanvasGroup>() is { } group)
                group.Alpha = value;
        }
    }

    protected void ComicFadeOutAnimation(float duration, float delay, Action? onComplete = null)
    {
        root.SiblingIndex = 0;
        Fade(0, duration, delay).Ease(Easing.InQuad).OnDone(() => onComplete.Raise());
    }

    private void PopInAnimation(float duration, float delay, Action? onComplete)
    {
        root.LocalScale = new Vector2(SMALL);
        m_popIn = Tween.Scale(root, Vector2.One, duration).Delay(delay).InRealTime().OnDone(() => onComplete.Raise());
        alpha = 0;
        Fade(1, duration / 2, delay);
    }

    private void PopOutAnimation(float duration, float delay, Action? onComplete)
    {
        Tween.Scale(root, new Vector2(SMALL), duration)
            .Ease(Easing.InQuad).Delay(delay).InRealTime().OnDone(() => onComplete.Raise());
        Fade(0, duration / 2, duration / 2 + delay);
    }

    private Tween Fade(float to, float duration, float delay) =>
        Tween.Value(root, alpha, to, duration, value => alpha = value).Ease(Easing.Linear).Delay(delay).InRealTime();

    /// <summary>Ends what is under way, with the dialog in full view.</summary>
    private void EndAnimations()
    {
        if (tweenDisabled || !root.Exists())
            return;
        Tween.CancelAll(root);
        root.LocalScale = Vector2.One;
        root.GetComponent<CanvasGroup>()?.TakesPointers = true;
        alpha = 1;
    }
}
