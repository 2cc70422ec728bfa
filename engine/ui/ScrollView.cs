using System.Numerics;
using Moonforge.Engine.Input;
using Moonforge.Engine.Scene;
using Moonforge.Engine.Templates;
using Moonforge.Engine.Time;
using Moonforge.Engine.Values;

namespace Moonforge.Engine.UI;

/// <summary>
/// Moves its content behind the rectangle of the content's parent. Other components may hand it the drags and wheel turns
/// that they receive.
/// </summary>
public class ScrollView : Component, IDragStart, IDrag, IDragEnd, IWheel, ICheckedInTemplate
{
    /// <summary>How exactly the scene keeps the place of long content, in units.</summary>
    private const float Rounding = 0.05f;

    /// <summary>What moves.</summary>
    public SceneObject? Content;

    private protected ScrollMotion _across;
    private ScrollMotion _upright;
    private Vector2 _dragPointer;
    private Vector2 _dragOffset;
    private Vector2 _lastOffset;
    private Vector2? _toldPosition;
    private bool _wasDragged;

    /// <summary>The window through which the content is seen.</summary>
    public SceneObject? Viewport => Content?.Parent;

    public bool Horizontal { get; set; }

    public bool Vertical { get; set; } = true;

    /// <summary>Whether the content can be dragged a little beyond its ends, and comes back.</summary>
    public bool Elastic { get; set; } = true;

    /// <summary>Whether the content glides on after a drag.</summary>
    public bool Inertia { get; set; } = true;

    /// <summary>Units for a step of the wheel.</summary>
    public float Sensitivity { get; set; } = 160;

    /// <summary>Raised once in each frame in which the position is another one than before.</summary>
    public Action<Vector2>? Changed { get; set; }

    public bool IsDragging { get; private set; }

    /// <summary>The player moves the content, or has given it a push.</summary>
    public bool IsMoving => IsDragging || _across.IsMoving || _upright.IsMoving;

    /// <summary>
    /// From (0, 0) at the lower left end to (1, 1) at the upper right one, and beyond while the content is pulled over an
    /// end. Content that is shorter than its view is at its start, and setting its position does nothing.
    /// </summary>
    public Vector2 NormalizedPosition
    {
        get => new(HorizontalPosition, VerticalPosition);
        set
        {
            HorizontalPosition = value.X;
            VerticalPosition = value.Y;
        }
    }

    public float HorizontalPosition
    {
        get => Hidden.X > 0 ? Offset.X / Hidden.X : 0;
        set => MoveTo(0, value * Hidden.X);
    }

    public float VerticalPosition
    {
        get => Hidden.Y > 0 ? 1 - Offset.Y / Hidden.Y : 1;
        set => MoveTo(1, (1 - value) * Hidden.Y);
    }

    /// <summary>How far the view is from the start of the content, in units to the right and down.</summary>
    protected Vector2 Offset
    {
        get
        {
            var view = Viewport!.LocalRect;
            var content = Content!.LocalRect;
            var place = Content.LocalPosition;
            var scale = Content.LocalScale;
            return new Vector2(view.Left - place.X - content.Left * scale.X, place.Y + content.Top * scale.Y - view.Top);
        }
        set
        {
            var way = value - Offset;
            if (way != Vector2.Zero)
                Content!.LocalPosition += new Vector2(-way.X, way.Y);
        }
    }

    /// <summary>How much longer the content is than its view; 0 when it is shorter.</summary>
    protected Vector2 Hidden => Viewport == null
        ? Vector2.Zero
        : Vector2.Max(Content!.Size * Content.LocalScale - Viewport.Size, Vector2.Zero);

    public void CheckTemplate()
    {
        if (Content == null)
            throw new FormatException("A ScrollView needs its content.");
    }

    public virtual void OnDragStart(PointerEvent pointer)
    {
        if (!IsActiveAndEnabled || Viewport == null)
            return;
        Stop();
        IsDragging = _wasDragged = true;
        _dragPointer = pointer.PlaceIn(Viewport);
        _dragOffset = _lastOffset = Offset;
    }

    public void OnDrag(PointerEvent pointer)
    {
        if (!IsDragging)
            return;
        var way = pointer.PlaceIn(Viewport!) - _dragPointer;
        var offset = Offset;
        if (Horizontal)
            offset.X = Allow(_dragOffset.X - way.X, axis: 0);
        if (Vertical)
            offset.Y = Allow(_dragOffset.Y + way.Y, axis: 1);
        Offset = offset;
    }

    public virtual void OnDragEnd(PointerEvent pointer)
    {
        if (!IsDragging)
            return;
        IsDragging = false;
        // Most releases come a moment after the last movement; that pause is no rest.
        if (Offset != _lastOffset)
            MeasureSpeed();
        // From beyond an end it comes back by itself, however it got there.
        if (Offset != Vector2.Clamp(Offset, Vector2.Zero, Hidden))
            Stop();
    }

    public virtual void OnWheel(PointerEvent pointer)
    {
        if (!IsActiveAndEnabled)
            return;
        // The common wheel also moves what only goes sideways.
        if (Vertical)
            _upright.Turn(-pointer.Wheel.Y * Sensitivity);
        else if (Horizontal)
            _across.Turn((pointer.Wheel.X - pointer.Wheel.Y) * Sensitivity);
    }

    /// <summary>Ends all movement that is under way.</summary>
    public void Stop()
    {
        _across.Stop();
        _upright.Stop();
    }

    protected internal override void OnAnimate()
    {
        if (Viewport == null)
            return;
        if (Pointer.WentDown && IsPointerHere)
            Stop();
        if (IsDragging)
            MeasureSpeed();
        else if (Clock.UnscaledDeltaTime > 0)
            Offset = Glide(Offset, Clock.UnscaledDeltaTime);
        TellPosition();
    }

    protected internal override void OnDisabled()
    {
        IsDragging = false;
        Stop();
    }

    /// <summary>Where content that nobody drags is after some seconds.</summary>
    protected virtual Vector2 Glide(Vector2 offset, float seconds)
    {
        var allowed = Vector2.Clamp(offset, Vector2.Zero, Hidden);
        if (Vector2.Distance(offset, allowed) < Rounding)
            offset = allowed;
        // Only what the player has pulled too far swings back; what became shorter is in its place at once.
        if (offset != allowed && !(Elastic && _wasDragged))
            return allowed;
        if (offset == allowed && !IsMoving)
            _wasDragged = false;
        offset = new Vector2(
            _across.Glide(offset.X, Hidden.X, Inertia, seconds),
            _upright.Glide(offset.Y, Hidden.Y, Inertia, seconds));
        return Elastic ? offset : Vector2.Clamp(offset, Vector2.Zero, Hidden);
    }

    private bool IsPointerHere =>
        Viewport!.LocalRect.Contains(new PointerEvent(Pointer.Position, Pointer.Position).PlaceIn(Viewport));

    private float Allow(float offset, int axis) => Elastic
        ? ScrollMotion.Resist(offset, Hidden[axis], Viewport!.Size[axis])
        : offset.Clamp(0, Hidden[axis]);

    private void MoveTo(int axis, float place)
    {
        if (Hidden[axis] <= 0 || MathF.Abs(place - Offset[axis]) < Rounding)
            return;
        var offset = Offset;
        offset[axis] = place;
        Offset = _lastOffset = offset;
        (axis == 0 ? ref _across : ref _upright).Stop();
    }

    private void MeasureSpeed()
    {
        var way = Offset - _lastOffset;
        _across.Measure(way.X, Clock.UnscaledDeltaTime);
        _upright.Measure(way.Y, Clock.UnscaledDeltaTime);
        _lastOffset = Offset;
    }

    private void TellPosition()
    {
        var position = NormalizedPosition;
        if (_toldPosition != null && _toldPosition != position)
            Changed.Raise(position);
        _toldPosition = position;
    }
}
