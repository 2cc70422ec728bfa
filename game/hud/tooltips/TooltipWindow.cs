using Moonforge.Core;
using Moonforge.Engine.Animation;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Text;

namespace Moonforge.Hud;

/// <summary>A few words in a box as large as they need.</summary>
public sealed class TooltipWindow : BaseBehaviour
{
    public CanvasGroup? canvasGroup;
    public Label? tooltipText;
    public float tweenInTime = 0.2f;
    public float tweenOutTime = 0.3f;

    /// <summary>Takes a text, unseen.</summary>
    public void Reset(string? text)
    {
        Tween.CancelAll(Object);
        canvasGroup?.Alpha = 0;
        tooltipText?.Text = text ?? "";
    }

    public void Show() => Fade(1, tweenInTime);

    public void Hide(Action callback) => Fade(0, tweenOutTime)?.OnDone(callback);

    private Tween? Fade(float alpha, float seconds)
    {
        Tween.CancelAll(Object);
        return canvasGroup.Exists() ? Tween.Alpha(canvasGroup, alpha, seconds).InRealTime() : null;
    }
}
