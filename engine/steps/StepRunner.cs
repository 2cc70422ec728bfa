using Moonforge.Engine.Logging;
using Moonforge.Engine.Scene;
using Moonforge.Engine.Time;

namespace Moonforge.Engine.Steps;

/// <summary>Resumes routines once per frame, in the order in which they were started.</summary>
internal static class StepRunner
{
    private static readonly List<Routine> s_routines = [];
    private static bool s_endOfFrame;

    /// <summary>The moment as a number: two to a frame, the second for the end of it.</summary>
    internal static long Now => Clock.FrameCount * 2L + (s_endOfFrame ? 1 : 0);

    internal static Routine Start(Component owner, IEnumerator<Wait> steps)
    {
        if (!owner.Exists() || !owner.Object.ActiveInTree)
        {
            Log.Warning($"Cannot start steps on {owner}; it is inactive or gone.", owner);
            return new Routine(owner, null);
        }
        var routine = new Routine(owner, steps);
        s_routines.Add(routine);
        routine.Resume();
        return routine;
    }

    internal static void StopAll(Component owner) => Stop(s_routines.FindAll(routine => routine.Owner == owner));

    /// <summary>Ends the routines of an object and of all below it.</summary>
    internal static void StopBelow(SceneObject top)
    {
        if (s_routines.Count > 0)
            Stop(s_routines.FindAll(routine => routine.Owner.Object == top || routine.Owner.Object.IsBelow(top)));
    }

    /// <summary>
    /// Ends them all before anybody who waits for one of them carries on. One that is running now, since the call
    /// comes from it, is let through to its next wait.
    /// </summary>
    internal static void Stop(List<Routine> routines)
    {
        var stopped = routines.FindAll(routine => !routine.IsEnded);
        stopped.ForEach(routine => routine.MarkEnded());
        stopped.ForEach(routine => routine.CleanUp());
        stopped.ForEach(routine => routine.WakeWaiters());
    }

    internal static void RunFrame()
    {
        s_endOfFrame = false;
        Run();
    }

    internal static void RunEndOfFrame()
    {
        s_endOfFrame = true;
        Run();
        s_endOfFrame = false;
    }

    internal static void Reset()
    {
        Stop([.. s_routines]);
        s_routines.Clear();
    }

    private static void Run()
    {
        var now = Now;
        var count = s_routines.Count;
        for (var i = 0; i < count; i++)
        {
            var routine = s_routines[i];
            if (IsDue(routine, now))
                routine.Resume();
        }
        s_routines.RemoveAll(static routine => routine.IsEnded);
    }

    private static bool IsDue(Routine routine, long now)
    {
        if (routine.IsEnded || routine.IsWokenByOther)
            return false;
        if (routine.Waiting is Wait.EndOfFrameWait != s_endOfFrame)
            return false;
        if (routine.WaitingSince >= now)
            return false;
        return IsDueSafely(routine);
    }

    private static bool IsDueSafely(Routine routine)
    {
        try
        {
            return routine.IsDue;
        }
        catch (Exception failure)
        {
            Log.Exception(failure, routine.Owner);
            Stop([routine]);
            return false;
        }
    }
}
