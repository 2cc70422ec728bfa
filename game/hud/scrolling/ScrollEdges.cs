using Moonforge.Engine.Drawing;
using Moonforge.Engine.UI;
using Moonforge.Engine.Values;

namespace Moonforge.Hud;

/// <summary>Shades the edges behind which a list goes on.</summary>
public sealed class ScrollEdges : Component
{
    /// <summary>How many units must be hidden for a shade to be at its strongest.</summary>
    private const float REACH = 60;

    public Graphic? moreAbove;

    public Graphic? moreBelow;

    /// <summary>Unless it is another one than that on the object.</summary>
    public ScrollView? list;

    protected override void OnCreated() => list ??= GetComponent<ScrollView>();

    protected override void OnAnimate()
    {
        if (list is not { Content: { } content, Viewport: { } viewport })
            return;
        var hidden = Math.Max(content.Height - viewport.Height, 0);
        var above = (1 - list.VerticalPosition) * hidden;
        Show(moreAbove, above);
        Show(moreBelow, hidden - above);
    }

    private static void Show(Graphic? shade, float hidden) =>
        shade?.Color = shade.Color.WithAlpha((hidden / REACH).Clamp(0, 1));
}
