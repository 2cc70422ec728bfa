using Moonforge.Engine.Scene;

namespace Moonforge.Engine.Input;

/// <summary>Which keys were released in this frame, and who gets them instead.</summary>
public static class Keyboard
{
    private static readonly HashSet<Key> s_wentUp = [];

    // Whoever didn't hear of the press doesn't hear of the release.
    private static readonly HashSet<Key> s_taken = [];

    /// <summary>Who alone hears of the keys, such as a text field; null for everybody. A press of the pointer ends it.</summary>
    public static IKeyTaker? Taker { get; set; }

    public static bool WentUp(Key key) => s_wentUp.Contains(key);

    internal static void BeginFrame() => s_wentUp.Clear();

    internal static void Press(Key key)
    {
        if (Taker is not { } taker)
            return;
        s_taken.Add(key);
        ((Action<Key>)taker.OnKey).Raise(key);
    }

    internal static void Release(Key key)
    {
        if (!s_taken.Remove(key))
            s_wentUp.Add(key);
    }

    internal static void Write(string text)
    {
        if (Taker is ITextTaker taker)
            ((Action<string>)taker.OnText).Raise(text);
    }

    internal static void Reset()
    {
        BeginFrame();
        s_taken.Clear();
        Taker = null;
    }
}
