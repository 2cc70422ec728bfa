using System.Numerics;
using Moonforge.Engine.Input;
using Moonforge.Engine.Scene;
using Moonforge.Engine.Values;

namespace Moonforge.Engine.UI;

/// <summary>Shows a value between two ends as a bar that is filled so far, and lets the player set it.</summary>
public class Slider : Control, IDrag
{
    /// <summary>The part that reaches from the start to the value, within its parent's rectangle.</summary>
    public SceneObject? Fill;

    public Slider() => GivesWay = false;

    public Action<float>? Changed { get; set; }

    public float Minimum { get; set => Set(ref field, value); }

    public float Maximum { get; set => Set(ref field, value); } = 1;

    public bool WholeNumbers { get; set => Set(ref field, value); }

    public Direction Direction { get; set => Set(ref field, value); }

    /// <summary>Keeps within the ends, whether they are set before it or after.</summary>
    public float Value
    {
        get => (WholeNumbers ? MathF.Round(field) : field).Clamp(Minimum, Maximum);
        set
        {
            var before = Value;
            field = value;
            if (Value == before)
                return;
            ShowValue();
            Changed.Raise(Value);
        }
    }

    /// <summary>The value's share of the way, from 0 to 1.</summary>
    public float Share => Maximum > Minimum ? (Value - Minimum) / (Maximum - Minimum) : 0;

    private bool IsUpright => Direction is Direction.BottomToTop or Direction.TopToBottom;

    private bool IsReversed => Direction is Direction.RightToLeft or Direction.TopToBottom;

    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        Follow(pointer);
    }

    void IDrag.OnDrag(PointerEvent pointer) => Follow(pointer);

    protected internal override void OnCreated() => ShowValue();

    private void Follow(PointerEvent pointer)
    {
        if (!IsUsable)
            return;
        var place = pointer.PlaceIn(Object) / Object.Size + Object.Pivot;
        var share = IsUpright ? place.Y : place.X;
        Value = Minimum + (Maximum - Minimum) * (IsReversed ? 1 - share : share).Clamp(0, 1);
    }

    private void ShowValue()
    {
        if (Fill == null)
            return;
        var from = IsReversed ? 1 - Share : 0;
        var to = IsReversed ? 1 : Share;
        Fill.AnchorMin = IsUpright ? new Vector2(0, from) : new Vector2(from, 0);
        Fill.AnchorMax = IsUpright ? new Vector2(1, to) : new Vector2(to, 1);
    }

    protected override void OnValueChanged() => ShowValue();
}
