using System.Numerics;
using Moonforge.Engine.Input;
using Moonforge.Engine.Scene;
using Moonforge.Engine.Values;

namespace Moonforge.Engine.UI;

/// <summary>
/// A scroll view that rests on whole pages. Each active child of its content is a page, and as large as the view.
/// </summary>
public sealed class Pager : ScrollView
{
    private const float Pull = 20;

    /// <summary>The share of a page that a drag must cover to turn it, or would cover in a moment by its speed.</summary>
    private const float TurningShare = 0.2f;
    private const float Moment = 0.15f;

    private bool _isTurning;

    public Pager()
    {
        Horizontal = true;
        Vertical = false;
    }

    /// <summary>Raised when the pages begin to move.</summary>
    public Action? PageChangeStarted { get; set; }

    /// <summary>Raised when they rest again, with the number of the page, counted from 0.</summary>
    public Action<int>? PageChangeEnded { get; set; }

    /// <summary>The page in view, or the one that is on its way there.</summary>
    public int Page { get; private set; }

    public int PageCount => Content?.Children.Count(child => child.ActiveSelf) ?? 0;

    /// <summary>Turns to a page; one beyond the last means the last.</summary>
    public void GoTo(int page)
    {
        Page = page.Clamp(0, PageCount - 1);
        Begin();
    }

    public void GoToNext() => GoTo(Page + 1);

    public void GoToPrevious() => GoTo(Page - 1);

    public override void OnDragStart(PointerEvent pointer)
    {
        base.OnDragStart(pointer);
        if (IsDragging)
            Begin();
    }

    public override void OnDragEnd(PointerEvent pointer)
    {
        var wasDragging = IsDragging;
        base.OnDragEnd(pointer);
        if (!wasDragging)
            return;
        var way = (Offset.X + _across.Speed * Moment) / Viewport!.Width - Page;
        GoTo(Page + (MathF.Abs(way) < TurningShare ? 0 : Math.Sign(way)));
    }

    /// <summary>The wheel belongs to what the pages hold.</summary>
    public override void OnWheel(PointerEvent pointer) { }

    protected internal override void OnAnimate()
    {
        ArrangePages();
        base.OnAnimate();
    }

    protected override Vector2 Glide(Vector2 offset, float seconds)
    {
        var aim = Page * Viewport!.Width;
        // Pages that became larger or fewer are in their place at once.
        offset.X = _isTurning ? _across.Spring(offset.X, aim, Pull, seconds) : aim;
        if (_isTurning && offset.X == aim)
        {
            _isTurning = false;
            PageChangeEnded.Raise(Page);
        }
        return offset;
    }

    private void Begin()
    {
        if (_isTurning)
            return;
        _isTurning = true;
        PageChangeStarted.Raise();
    }

    private void ArrangePages()
    {
        if (Viewport == null)
            return;
        var place = 0f;
        foreach (var child in Content!.Children)
        {
            if (!child.ActiveSelf)
                continue;
            child.AnchorMin = Vector2.Zero;
            child.AnchorMax = new Vector2(0, 1);
            child.SizeDelta = new Vector2(Viewport.Width, 0);
            child.AnchoredPosition = new Vector2(place + child.Pivot.X * Viewport.Width, 0);
            place += Viewport.Width;
        }
        Content.Width = place;
    }
}
