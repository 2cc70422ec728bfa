using System.Numerics;

namespace Moonforge.Engine.Input;

/// <summary>
/// Takes what the player does, from the window, a test or a script, and hands it to the scene at the start of the next
/// frame, in order. Places are pixels of the window from its lower left corner.
/// </summary>
public static class InputQueue
{
    private static readonly Queue<Action> s_events = [];

    public static void PointerMove(Vector2 position) => s_events.Enqueue(() => Pointer.Move(position));

    public static void PointerDown(Vector2 position) => s_events.Enqueue(() => Pointer.Press(position));

    public static void PointerUp(Vector2 position) => s_events.Enqueue(() => Pointer.Release(position));

    /// <summary>Nobody tells any more where and when the pointer goes up.</summary>
    internal static void PointerLost() => s_events.Enqueue(Pointer.LetGo);

    /// <summary>Steps up and to the right are positive.</summary>
    public static void Wheel(Vector2 position, Vector2 steps) => s_events.Enqueue(() => Pointer.Turn(position, steps));

    public static void KeyDown(Key key) => s_events.Enqueue(() => Keyboard.Press(key));

    public static void KeyUp(Key key) => s_events.Enqueue(() => Keyboard.Release(key));

    /// <summary>What the keys write, or what is pasted.</summary>
    public static void Text(string text) => s_events.Enqueue(() => Keyboard.Write(text));

    internal static void Deliver()
    {
        Pointer.BeginFrame();
        Keyboard.BeginFrame();
        while (s_events.TryDequeue(out var happened))
            happened();
    }

    internal static void Reset()
    {
        s_events.Clear();
        Pointer.Reset();
        Keyboard.Reset();
    }
}
