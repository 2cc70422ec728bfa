using System.Numerics;
using Moonforge.Engine.Input;

namespace Moonforge.Hud;

/// <summary>Also knows whether the player drags, notices the slightest movement, and notes what it does in the log.</summary>
public sealed class ScrollRectDragHandler : BaseScrollRectHandler, IDragStart, IDragEnd
{
    public bool disableAnimatorsDuringDrag = true;

    public ScrollRectDragHandler() => moveThreshold = 0.0005f;

    public bool isDragging { get; private set; }

    protected override bool disablesAnimators => disableAnimatorsDuringDrag;

    public void OnDragStart(PointerEvent pointer) => isDragging = true;

    public void OnDragEnd(PointerEvent pointer) => isDragging = false;

    public void OnValueChanged(Vector2 position) { }

    protected override void BeginMove()
    {
        Log.Info("Begin Move", this);
        base.BeginMove();
    }

    protected override void EndMove()
    {
        Log.Info("End Move", this);
        base.EndMove();
    }

    protected override void DisableAnimators()
    {
        Log.Info("DisableAnimators", this);
        base.DisableAnimators();
    }

    protected override void ReenableAnimators()
    {
        Log.Info("ReenableAnimators", this);
        base.ReenableAnimators();
    }
}
