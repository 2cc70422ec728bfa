using Halvix;
using Moonforge.Core;
using Moonforge.Engine.Animation;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Text;
using Moonforge.Engine.UI;

namespace Moonforge.Hud;

/// <summary>A few words in a box as large as they need.</summary>
public sealed class TooltipWindow : BaseBehaviour
{
    /// <summary>A longer text takes several lines.</summary>
    private const float WIDEST_LINE = 880;

    public CanvasGroup? canvasGroup;
    public Label? tooltipText;
    public float tweenInTime = 0.2f;
    public float tweenOutTime = 0.3f;

    /// <summary>Takes a text, unseen.</summary>
    public void Reset(string? text)
    {
        Tween.CancelAll(Object);
        canvasGroup?.Alpha = 0;
        if (!tooltipText.Exists())
            return;
        tooltipText.Text = text ?? "";
        tooltipText.Wraps = tooltipText.PreferredWidth > WIDEST_LINE;
        ComponentUtil.GetOrCreateComponent<LayoutElement>(tooltipText.Object)!.PreferredWidth = tooltipText.Wraps ? WIDEST_LINE : -1;
    }

    public void Show() => Fade(1, tweenInTime);

    public void Hide(Action callback) => Fade(0, tweenOutTime)?.OnDone(callback);

    private Tween? Fade(float alpha, float seconds)
    {
        Tween.CancelAll(Object);
        return canvasGroup.Exists() ? Tween.Alpha(canvasGroup, alpha, seconds).InRealTime() : null;
    }
}
