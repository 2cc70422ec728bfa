using System.Numerics;
using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Values;

namespace Moonforge.Board;

/// <summary>One thing of many, which pops up when its turn has come.</summary>
public class AmountVisualizationElement : BaseBehaviour
{
    private const float TWEEN_SCALE_TIME = 0.09f;

    public Image? image;

    /// <summary>Comes without a sound.</summary>
    public bool isSilent;

    private double m_appearTime;

    public bool visible { get; private set; }

    public bool animating { get; private set; }

    public void Reset()
    {
        if (!image.Exists())
            return;
        visible = animating = false;
        image.Object.LocalScale = Vector2.Zero;
    }

    public void SetVisible(bool isVisible, float delayTime, bool animate)
    {
        if (visible == isVisible)
            return;
        visible = isVisible;
        animating = false;
        if (image.Exists())
            image.Object.LocalScale = isVisible && !animate ? Vector2.One : Vector2.Zero;
        if (isVisible && animate)
            AnimateAppear(delayTime);
    }

    public void AnimateAppear(float delayTime)
    {
        animating = true;
        m_appearTime = Clock.Time + delayTime;
    }

    public void SetColor(Color color) => image?.Color = color;

    protected override void OnUpdate()
    {
        if (!animating || !image.Exists())
            return;
        var t = (float)((Clock.Time - m_appearTime) / TWEEN_SCALE_TIME);
        if (t <= 0)
            return;
        image.Object.LocalScale = Vector2.One * Math.Min(t, 1);
        if (t < 1)
            return;
        animating = false;
        if (!isSilent)
            AudioManager.instance.PlayEffect(GetType().Name);
    }
}
