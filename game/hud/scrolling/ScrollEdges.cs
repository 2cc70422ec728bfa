using Moonforge.Content;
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

    /// <summary>At an event dialogs may have another colour, and lists end in it.</summary>
    protected override void OnStart()
    {
        var sprites = SpriteManager.instance;
        foreach (var shade in new[] { moreAbove, moreBelow }.OfType<Image>())
            shade.Sprite = sprites.LoadPrefixedSpriteForCurrentGameMode("Dialog_", shade.Sprite?.Name, suppressDebugLog: true) ?? shade.Sprite;
    }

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
