using Moonforge.Engine.Time;

namespace Moonforge.Engine.Window;

/// <summary>Runs the scene in the window until the program is asked to end.</summary>
public static class MainLoop
{
    private const double FrameTimeWhenHidden = 0.25;
    private const double FrameTimeAtTheEnd = 0.01;

    /// <summary>Lets the machine breathe where something waits for an answer while it is loading.</summary>
    private const double LeastPause = 0.0005;

    public static void Run(GameWindow window)
    {
        var pacer = new FramePacer();
        var sleepWatch = new SleepWatch(Clock.Source);
        FrameLoop.Draw = window.Draw;
        while (!Ending.IsRequested)
        {
            window.TakeEvents();
            var hasSlept = sleepWatch.HasSlept();
            FrameLoop.SetPaused(hasSlept || window.IsHidden);
            FrameLoop.RunFrame();
            if (window.IsHidden)
                GameWindow.WaitForEvent(FrameTimeWhenHidden);
            else if (FrameRate.IsUnlimited)
                GameWindow.Wait(LeastPause);
            else
                GameWindow.Wait(pacer.TimeToNext(Clock.RealTime, FrameRate.FrameTime(window.RefreshRate)));
        }
        FrameLoop.Draw = null;
        window.Close();
        FrameLoop.Quit(() =>
        {
            GameWindow.Wait(FrameTimeAtTheEnd);
            return Ending.IsHeld;
        });
    }
}
