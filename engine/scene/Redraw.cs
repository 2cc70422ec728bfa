namespace Moonforge.Engine.Scene;

/// <summary>Whether anything that can be seen has changed since the last picture.</summary>
public static class Redraw
{
    public static bool IsNeeded { get; private set; } = true;

    public static void Request() => IsNeeded = true;

    /// <summary>Asks whether a picture is due, and counts it as made.</summary>
    public static bool Take()
    {
        var needed = IsNeeded;
        IsNeeded = false;
        return needed;
    }
}
