namespace Moonforge.Engine.Window;

/// <summary>How many frames a second the game asks for, and what the display at hand makes of it.</summary>
public static class FrameRate
{
    private const double UsualRefreshRate = 60;

    /// <summary>The least that the game wants to have.</summary>
    public static int Target { get; set; } = 30;

    /// <summary>While something is loading, frames follow each other without a pause.</summary>
    public static bool IsUnlimited { get; set; }

    /// <summary>
    /// Seconds from one frame to the next: a whole number of the display's own pictures, so that all of them last
    /// equally long. 45 frames are 60 on a display that shows 60.
    /// </summary>
    public static double FrameTime(double refreshRate)
    {
        if (refreshRate <= 0)
            refreshRate = UsualRefreshRate;
        // A display of 59.94 is meant to give 30 as well.
        var pictures = Math.Floor(refreshRate / Target + 0.01);
        return Math.Max(pictures, 1) / refreshRate;
    }

    internal static void Reset()
    {
        Target = 30;
        IsUnlimited = false;
    }
}
