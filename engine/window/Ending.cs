namespace Moonforge.Engine.Window;

/// <summary>The end of the program: anybody can ask for it, and who has to finish something first can hold it back.</summary>
public static class Ending
{
    /// <summary>The longest that the end is held back, in seconds.</summary>
    public const double LongestHold = 5;

    private static readonly List<Func<bool>> s_holds = [];
    private static volatile bool s_isRequested;

    /// <summary>Whether the program is to end after this frame.</summary>
    public static bool IsRequested => s_isRequested;

    /// <summary>Ends the program after this frame. May be called from any thread.</summary>
    public static void Request() => s_isRequested = true;

    /// <summary>
    /// Lets frames go on as long as something is busy, such as a save that waits for its answer, but no longer than
    /// <see cref="LongestHold"/>. Call it when told to quit.
    /// </summary>
    public static void HoldWhile(Func<bool> isBusy) => s_holds.Add(isBusy);
}
