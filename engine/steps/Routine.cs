using Moonforge.Engine.Logging;
using Moonforge.Engine.Scene;

namespace Moonforge.Engine.Steps;

/// <summary>
/// Steps that are under way. A routine is itself something to wait for: <c>yield return StartSteps(Load());</c>
/// </summary>
public sealed class Routine : Wait
{
    private readonly IEnumerator<Wait>? _steps;
    private List<Routine>? _waiters;
    private bool _running;
    private bool _disposed;
    private double _deadline;

    internal Routine(Component owner, IEnumerator<Wait>? steps)
    {
        Owner = owner;
        _steps = steps;
        IsEnded = steps == null;
        if (!IsEnded)
            owner.RoutineCount++;
    }

    /// <summary>Ran to its end, failed or was stopped.</summary>
    public bool IsEnded { get; private set; }

    internal Component Owner { get; }

    /// <summary>What the routine waits for now.</summary>
    internal Wait? Waiting { get; private set; }

    /// <summary>The frame, or the end of it, in which the present wait began.</summary>
    internal long WaitingSince { get; private set; }

    /// <summary>Ends the routine; who waits for it carries on. Its <c>finally</c> blocks run.</summary>
    public void Stop() => StepRunner.Stop([this]);

    internal override bool IsOver(double deadline) => IsEnded;

    /// <summary>Whether another routine will wake this one, so that no frame needs to ask.</summary>
    internal bool IsWokenByOther => Waiting is Routine { IsEnded: false };

    internal bool IsDue => Waiting!.IsOver(_deadline);

    /// <summary>Goes on to the next wait or to the end.</summary>
    internal void Resume()
    {
        if (IsEnded || _running)
            return;
        _running = true;
        var goesOn = false;
        try
        {
            goesOn = _steps!.MoveNext();
        }
        catch (Exception failure)
        {
            Log.Exception(failure, Owner);
        }
        _running = false;

        if (IsEnded)
        {
            // Stopped while it ran: it was let through to this wait.
            CleanUp();
            WakeWaiters();
        }
        else if (goesOn)
        {
            Waiting = _steps!.Current ?? NextFrame;
            _deadline = Waiting.Deadline();
            WaitingSince = StepRunner.Now;
            if (Waiting is Routine { IsEnded: false } awaited)
                (awaited._waiters ??= []).Add(this);
        }
        else
        {
            MarkEnded();
            CleanUp();
            WakeWaiters();
        }
    }

    internal void MarkEnded()
    {
        IsEnded = true;
        Owner.RoutineCount--;
    }

    /// <summary>Runs the <c>finally</c> blocks, unless the steps are in the middle of something.</summary>
    internal void CleanUp()
    {
        if (_running || _disposed || _steps == null)
            return;
        _disposed = true;
        try
        {
            _steps.Dispose();
        }
        catch (Exception failure)
        {
            Log.Exception(failure, Owner);
        }
    }

    internal void WakeWaiters()
    {
        if (_waiters == null || _running)
            return;
        var waiters = _waiters;
        _waiters = null;
        foreach (var waiter in waiters)
        {
            if (!waiter.IsEnded && waiter.Waiting == this)
                waiter.Resume();
        }
    }
}
