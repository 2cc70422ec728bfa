using System.Runtime.InteropServices;
using Moonforge.Engine.Logging;
using Moonforge.Engine.Time;

namespace Moonforge.Engine.Window;

/// <summary>The end of the program: anybody can ask for it, and who has to finish something first can hold it back.</summary>
public static class Ending
{
    /// <summary>The longest that the end is held back, in seconds.</summary>
    public const double LongestHold = 5;

    private static readonly List<Func<bool>> s_holds = [];
    private static volatile bool s_isRequested;
    private static double s_firstHold;

    /// <summary>Whether the program is to end after this frame.</summary>
    public static bool IsRequested => s_isRequested;

    /// <summary>Whether somebody still needs frames before the program may end.</summary>
    public static bool IsHeld
    {
        get
        {
            s_holds.RemoveAll(isBusy => !IsBusy(isBusy));
            return s_holds.Count > 0 && Clock.RealTime - s_firstHold < LongestHold;
        }
    }

    /// <summary>Ends the program after this frame. May be called from any thread.</summary>
    public static void Request() => s_isRequested = true;

    /// <summary>
    /// Lets frames go on as long as something is busy, such as a save that waits for its answer, but no longer than
    /// <see cref="LongestHold"/>. To be called in <c>OnQuit</c>.
    /// </summary>
    public static void HoldWhile(Func<bool> isBusy)
    {
        if (s_holds.Count == 0)
            s_firstHold = Clock.RealTime;
        s_holds.Add(isBusy);
    }

    /// <summary>
    /// Makes the signals that ask a program to end a request like any other, until the results are disposed. Comes before
    /// the window is opened.
    /// </summary>
    internal static PosixSignalRegistration[] HeedSignals() => Array.ConvertAll(
        [PosixSignal.SIGTERM, PosixSignal.SIGINT, PosixSignal.SIGHUP],
        signal => PosixSignalRegistration.Create(signal, context =>
        {
            context.Cancel = true;
            Log.Info($"{signal} asks the program to end.");
            Request();
        }));

    internal static void Reset()
    {
        s_isRequested = false;
        s_holds.Clear();
    }

    private static bool IsBusy(Func<bool> isBusy)
    {
        try
        {
            return isBusy();
        }
        catch (Exception failure)
        {
            Log.Exception(failure);
            return false;
        }
    }
}
