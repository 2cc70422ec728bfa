/*
 * Turns a press and its release into a swipe with a direction. A press arms it, leaving the object
 * disarms it, and a release while still armed is measured from the press position. The base class
 * reports press and release first, so onSwipe comes after onRelease.
 */
using System.Numerics;
using Moonforge.Engine.Input;

namespace Moonforge.Hud;

/// <summary>Also recognises a swipe: a press that is released on the object at some distance.</summary>
public class SwipeEventTrigger : PressEventTrigger
{
    public Action<SwipeEventData>? onSwipe;

    /// <summary>The least cosine between the swipe and an axis for the axis to count.</summary>
    public float swipeTolerance = 0.85f;

    private bool m_swiping;

    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        m_swiping = true;
    }

    public override void OnPointerUp(PointerEvent pointer)
    {
        base.OnPointerUp(pointer);
        if (m_swiping)
            CheckSwipe(pointer);
        m_swiping = false;
    }

    public override void OnPointerExit(PointerEvent pointer)
    {
        base.OnPointerExit(pointer);
        m_swiping = false;
    }

    private void CheckSwipe(PointerEvent pointer)
    {
        var heading = pointer.Position - pointer.PressPosition;
        var distance = heading.Length();
        // Dividing by the length gives a unit vector, whose parts are the cosines that
        // GetDirection compares.
        if (distance >= Pointer.DragThreshold)
            onSwipe.Raise(new SwipeEventData(pointer, heading, GetDirection(heading / distance), distance));
    }

    private SwipeDirection GetDirection(Vector2 heading)
    {
        // At the default 0.85 an axis counts up to about 32 degrees away: (0.28, 0.96) is Up,
        // (0.6, 0.8) is None.
        if (heading.Y >= swipeTolerance)
            return SwipeDirection.Up;
        if (-heading.Y >= swipeTolerance)
            return SwipeDirection.Down;
        if (heading.X >= swipeTolerance)
            return SwipeDirection.Right;
        return -heading.X >= swipeTolerance ? SwipeDirection.Left : SwipeDirection.None;
    }
}
