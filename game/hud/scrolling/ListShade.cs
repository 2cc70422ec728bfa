using Moonforge.Engine.Drawing;
using Moonforge.Engine.UI;
using Moonforge.Engine.Values;

namespace Moonforge.Hud;

/// <summary>Lets a list fade out at its lower edge for as long as it goes on behind it.</summary>
public sealed class ListShade : Component
{
    public ScrollView? scrollView;

    protected override void OnLateUpdate()
    {
        if (scrollView is not { Content: { } content, Viewport: { } viewport } || GetComponent<Image>() is not { } shade)
            return;
        var hidden = Math.Max(content.Height - viewport.Height, 0) * scrollView.VerticalPosition;
        shade.Color = shade.Color.WithAlpha((hidden / Object.Height).Clamp(0, 1));
    }
}
