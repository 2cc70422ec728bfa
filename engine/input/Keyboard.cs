using Moonforge.Engine.Scene;

namespace Moonforge.Engine.Input;

/// <summary>Which keys went down or up in this frame.</summary>
public static class Keyboard
{
    private static readonly HashSet<Key> s_wentDown = [];
    private static readonly HashSet<Key> s_wentUp = [];

    public static event Action<Key>? Pressed;

    public static bool AnyWentDown => s_wentDown.Count > 0;

    public static bool WentDown(Key key) => s_wentDown.Contains(key);

    public static bool WentUp(Key key) => s_wentUp.Contains(key);

    internal static void BeginFrame()
    {
        s_wentDown.Clear();
        s_wentUp.Clear();
    }

    internal static void Press(Key key)
    {
        s_wentDown.Add(key);
        Pressed.Raise(key);
    }

    internal static void Release(Key key) => s_wentUp.Add(key);

    internal static void Reset()
    {
        BeginFrame();
        Pressed = null;
    }
}
