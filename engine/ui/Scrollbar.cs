using System.Numerics;
using Moonforge.Engine.Input;
using Moonforge.Engine.Scene;
using Moonforge.Engine.Values;

namespace Moonforge.Engine.UI;

/// <summary>Shows how far a scroll view is scrolled, and moves it when it is dragged.</summary>
public sealed class Scrollbar : Control, IDrag
{
    /// <summary>The part that moves, within its parent's rectangle.</summary>
    public SceneObject? Handle;

    private const float ShortestHandle = 0.08f;

    public Scrollbar() => GivesWay = false;

    public ScrollView? View { get; set; }

    public bool Horizontal { get; set; }

    /// <summary>The view's position along the bar, from 0 at the left or lower end to 1.</summary>
    public float Value
    {
        get => View == null ? 0 : Horizontal ? View.HorizontalPosition : View.VerticalPosition;
        set
        {
            if (View == null)
                return;
            if (Horizontal)
                View.HorizontalPosition = value;
            else
                View.VerticalPosition = value;
        }
    }

    private int Axis => Horizontal ? 0 : 1;

    /// <summary>The handle's length as a share of the bar: as much as is seen of the content.</summary>
    private float HandleLength
    {
        get
        {
            var whole = View?.Content?.Size[Axis] ?? 0;
            var seen = View?.Viewport?.Size[Axis] ?? 0;
            return whole <= seen ? 1 : MathF.Max(seen / whole, ShortestHandle);
        }
    }

    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        Follow(pointer);
    }

    void IDrag.OnDrag(PointerEvent pointer) => Follow(pointer);

    protected internal override void OnAnimate()
    {
        base.OnAnimate();
        if (Handle == null)
            return;
        var length = HandleLength;
        var start = Value.Clamp(0, 1) * (1 - length);
        Handle.AnchorMin = Horizontal ? new Vector2(start, 0) : new Vector2(0, start);
        Handle.AnchorMax = Horizontal ? new Vector2(start + length, 1) : new Vector2(1, start + length);
    }

    /// <summary>Brings the middle of the handle under the pointer.</summary>
    private void Follow(PointerEvent pointer)
    {
        var room = 1 - HandleLength;
        if (!IsUsable || room <= 0)
            return;
        var place = pointer.PlaceIn(Object) / Object.Size + Object.Pivot;
        Value = ((place[Axis] - HandleLength / 2) / room).Clamp(0, 1);
    }
}
