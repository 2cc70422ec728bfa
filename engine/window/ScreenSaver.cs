namespace Moonforge.Engine.Window;

/// <summary>Whether the screen may go dark while nobody touches anything. As a rule it may.</summary>
public static class ScreenSaver
{
    /// <summary>Tells the desktop. The window sets it; without one, no screen goes dark.</summary>
    public static Action<bool>? Switch { get; set; }

    public static void Allow(bool value) => Switch?.Invoke(value);
}
