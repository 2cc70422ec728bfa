using Moonforge.Engine.Scene;

namespace Moonforge.Engine.UI;

/// <summary>Makes its object as large as what it holds: a text, a group, or what a layout element says.</summary>
public sealed class SizeFitter : Component
{
    public bool FitsWidth { get; set => Set(ref field, value); }

    public bool FitsHeight { get; set => Set(ref field, value); }

    internal void Fit(int axis)
    {
        if (!(axis == 0 ? FitsWidth : FitsHeight))
            return;
        var wanted = SizeWish.Of(Object, axis).Size;
        if (wanted < 0)
            return;
        var size = Object.Size;
        size[axis] = wanted;
        Object.Size = size;
    }

    protected internal override void OnEnabled() => LayoutQueue.Mark(Object);

    protected internal override void OnSizeChanged() => LayoutQueue.Mark(Object);

    protected override void OnValueChanged() => LayoutQueue.Mark(Object);
}
