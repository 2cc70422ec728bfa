using System.Numerics;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Logging;
using Moonforge.Engine.Scene;

namespace Moonforge.Engine.Input;

/// <summary>
/// The mouse or the finger: where it is, and who in the scene hears of it. A press goes to the topmost object under it
/// that takes it, and the release to the same one.
/// </summary>
public static class Pointer
{
    /// <summary>How many units a pressed pointer moves before it drags.</summary>
    private const float DragUnits = 20;

    private static SceneObject? s_pressed;
    private static SceneObject? s_clicked;
    private static SceneObject? s_dragged;
    private static bool s_isDragging;
    private static bool s_isOutside;
    private static Vector2 s_pressPosition;

    /// <summary>In pixels of the window, from its lower left corner.</summary>
    public static Vector2 Position { get; private set; }

    public static bool IsDown { get; private set; }

    /// <summary>Whether a press began in this frame.</summary>
    public static bool WentDown { get; private set; }

    /// <summary>Whether a press ended in this frame.</summary>
    public static bool WentUp { get; private set; }

    /// <summary>Whether a press ended in this frame where it began, whoever it was for.</summary>
    public static bool WasTap => WentUp && IsNearPress;

    /// <summary>How many pixels a pressed pointer moves before it drags.</summary>
    public static float DragThreshold => DragUnits * Display.Scale;

    private static bool IsNearPress => Vector2.Distance(Position, s_pressPosition) < DragThreshold;

    /// <summary>Whoever is pressed has answered already, and goes on: the press becomes neither a click nor a drag any more.</summary>
    public static void SpendPress() => s_clicked = s_dragged = null;

    internal static void BeginFrame() => WentDown = WentUp = false;

    internal static void Press(Vector2 position)
    {
        Position = s_pressPosition = position;
        IsDown = WentDown = true;
        s_isDragging = s_isOutside = false;
        Keyboard.Taker = null;
        var hit = HitTest.At(position);
        s_clicked = Nearest<IPointerClick>(hit);
        s_pressed = Nearest<IPointerDown>(hit) ?? s_clicked;
        s_dragged = Nearest<IDrag>(hit);
        Tell<IPointerDown>(s_pressed, new PointerEvent(position, position), static (taker, pointer) => taker.OnPointerDown(pointer));
    }

    internal static void Move(Vector2 position)
    {
        var hasMoved = position != Position;
        Position = position;
        if (!IsDown || !hasMoved)
            return;
        var pointer = new PointerEvent(position, s_pressPosition);
        if (!s_isDragging && s_dragged.Exists() && !IsNearPress)
            StartDrag(pointer);
        if (s_isDragging)
            Tell<IDrag>(s_dragged, pointer, static (taker, pointer) => taker.OnDrag(pointer));
        TellExit(pointer);
    }

    internal static void Release(Vector2 position)
    {
        Move(position);
        if (!IsDown)
            return;
        IsDown = false;
        WentUp = true;
        var pointer = new PointerEvent(position, s_pressPosition);
        var clicked = IsOn(s_clicked) ? s_clicked : null;
        Tell<IPointerUp>(s_pressed, pointer, static (taker, pointer) => taker.OnPointerUp(pointer));
        Tell<IPointerClick>(clicked, pointer, static (taker, pointer) => taker.OnPointerClick(pointer));
        if (s_isDragging)
            Tell<IDragEnd>(s_dragged, pointer, static (taker, pointer) => taker.OnDragEnd(pointer));
        s_pressed = s_clicked = s_dragged = null;
    }

    /// <summary>Ends a press without a click: another window may hear of the release.</summary>
    internal static void LetGo()
    {
        if (!IsDown)
            return;
        s_clicked = null;
        Release(Position);
        WentUp = false;
    }

    internal static void Turn(Vector2 position, Vector2 steps)
    {
        Move(position);
        var pointer = new PointerEvent(position, s_pressPosition, Wheel: steps);
        Tell<IWheel>(Nearest<IWheel>(HitTest.At(position)), pointer, static (taker, pointer) => taker.OnWheel(pointer));
    }

    internal static void Reset()
    {
        s_pressed = s_clicked = s_dragged = null;
        IsDown = WentDown = WentUp = false;
        Position = Vector2.Zero;
    }

    /// <summary>What becomes a drag is no click any more; whoever was pressed is released, unless it drags itself.</summary>
    private static void StartDrag(PointerEvent pointer)
    {
        s_isDragging = true;
        s_clicked = null;
        if (s_pressed != s_dragged)
        {
            Tell<IPointerUp>(s_pressed, pointer, static (taker, pointer) => taker.OnPointerUp(pointer));
            s_pressed = null;
        }
        Tell<IDragStart>(s_dragged, pointer, static (taker, pointer) => taker.OnDragStart(pointer));
    }

    private static void TellExit(PointerEvent pointer)
    {
        var isOutside = s_pressed.Exists() && !IsOn(s_pressed);
        if (isOutside && !s_isOutside)
            Tell<IPointerExit>(s_pressed, pointer, static (taker, pointer) => taker.OnPointerExit(pointer));
        s_isOutside = isOutside;
    }

    /// <summary>Near its press the pointer counts as still there: a pressed button moves a little under the finger.</summary>
    private static bool IsOn(SceneObject? sceneObject)
    {
        if (!sceneObject.Exists())
            return false;
        var hit = IsNearPress ? sceneObject : HitTest.At(Position);
        return hit == sceneObject || hit?.IsBelow(sceneObject) == true;
    }

    private static SceneObject? Nearest<T>(SceneObject? hit)
        where T : class
    {
        for (var at = hit; at != null; at = at.Parent)
        {
            foreach (var component in at.Components)
            {
                if (component is T && component.Enabled)
                    return at;
            }
        }
        return null;
    }

    private static void Tell<T>(SceneObject? sceneObject, PointerEvent pointer, Action<T, PointerEvent> tell)
        where T : class
    {
        if (!sceneObject.Exists())
            return;
        foreach (var component in sceneObject.Components.ToArray())
        {
            if (component is not T taker || !component.IsActiveAndEnabled)
                continue;
            try
            {
                tell(taker, pointer);
            }
            catch (Exception failure)
            {
                Log.Exception(failure, component);
            }
        }
    }
}
