using Moonforge.Engine.Logging;
using Moonforge.Engine.Scene;
using Moonforge.Engine.Time;

namespace Moonforge.Engine.Steps;

/// <summary>Resumes routines once per frame, in the order in which they were started.</summary>
internal static class StepRunner
{
    private static readonly List<Routine> s_routines = [];
    private static bool s_isEndOfFrame;

    /// <summary>The moment as a number: two to a frame, the second for the end of it.</summary>
    internal static long Now => Clock.FrameCount * 2L + (s_isEndOfFrame ? 1 : 0);

    internal static Routine Start(Component owner, IEnumerator<Wait> steps)
    {
        if (!owner.Exists() || !owner.CanRunSteps)
        {
            Log.Warning($"Cannot start steps on {owner}; it is inactive or gone.", owner);
            return new Routine(owner, null);
        }
        var routine = new Routine(owner, steps);
        s_routines.Add(routine);
        routine.Resume();
        return routine;
    }

    internal static void StopAll(Component owner)
    {
        var ended = new List<Routine>();
        End(owner, ended);
        WakeWaiters(ended);
    }

    /// <summary>Ends whatever belongs to something that is no longer active.</summary>
    internal static void StopInactive() => Stop(s_routines.FindAll(static routine => !routine.Owner.CanRunSteps));

    /// <summary>Ends them all before anybody who waits for one of them carries on.</summary>
    internal static void Stop(List<Routine> routines)
    {
        var ended = new List<Routine>();
        End(routines, ended);
        WakeWaiters(ended);
    }

    /// <summary>Ends the routines of a component; who waits for them is left to <see cref="WakeWaiters"/>.</summary>
    internal static void End(Component owner, List<Routine> ended)
    {
        if (owner.RoutineCount > 0)
            End(s_routines.FindAll(routine => routine.Owner == owner), ended);
    }

    internal static void WakeWaiters(List<Routine> ended)
    {
        foreach (var routine in ended)
            routine.WakeWaiters();
    }

    internal static void RunFrame() => Run(isEndOfFrame: false);

    internal static void RunEndOfFrame()
    {
        Run(isEndOfFrame: true);
        s_isEndOfFrame = false;
    }

    internal static void Reset()
    {
        Stop([.. s_routines]);
        s_routines.Clear();
    }

    private static void End(List<Routine> routines, List<Routine> ended)
    {
        var first = ended.Count;
        foreach (var routine in routines)
        {
            if (routine.IsEnded)
                continue;
            routine.MarkEnded();
            ended.Add(routine);
        }
        for (var i = first; i < ended.Count; i++)
            ended[i].CleanUp();
    }

    private static void Run(bool isEndOfFrame)
    {
        s_isEndOfFrame = isEndOfFrame;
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
        if (routine.IsEnded || routine.IsWokenByOther || routine.WaitingSince >= now)
            return false;
        if (routine.Waiting is Wait.EndOfFrameWait != s_isEndOfFrame)
            return false;
        try
        {
            return routine.IsDue;
        }
        catch (Exception failure)
        {
            Log.Exception(failure, routine.Owner);
            routine.Stop();
            return false;
        }
    }
}
