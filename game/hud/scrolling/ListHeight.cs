using Halvix;
using Moonforge.Engine.UI;

namespace Moonforge.Hud;

/// <summary>Makes the list on its object as high as what is in it, up to a limit.</summary>
public sealed class ListHeight : Component
{
    public float maximum = float.MaxValue;

    protected override void OnAnimate()
    {
        if (GetComponent<ScrollView>()?.Content is { } content)
            ComponentUtil.GetOrCreateComponent<LayoutElement>(Object)!.PreferredHeight = Math.Min(content.Height, maximum);
    }
}
