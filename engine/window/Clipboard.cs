namespace Moonforge.Engine.Window;

/// <summary>Gives other programs a text to paste.</summary>
public static class Clipboard
{
    /// <summary>Hands a text to the desktop. The window sets it; without one, nothing is copied.</summary>
    public static Action<string>? Writer { get; set; }

    public static void Copy(string text) => Writer?.Invoke(text);
}
