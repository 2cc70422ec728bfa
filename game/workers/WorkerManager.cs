using Moonforge.Core;
using Moonforge.Engine.Values;

namespace Moonforge.Workers;

/// <summary>The people of the town: who there is, whom the player has, and how well they are trained.</summary>
public sealed partial class WorkerManager : BaseManager<WorkerManager>
{
    public delegate void VoidStringIntDelegate(string workerName, int currentAmount);

    /// <summary>Somebody has reached a level; the first one with the first card.</summary>
    public static event VoidStringIntDelegate? workerLevelUpEvent;

    /// <summary>Somebody has so many cards now, without being new.</summary>
    public static event VoidStringIntDelegate? workerCardModifiedEvent;

    public WorkersConfig? config { get; private set; }

    public bool initialized { get; private set; }

    /// <summary>The tint of workers whom the player doesn't have.</summary>
    public Color lockedWorkerColor { get; private set; }

    public IEnumerator<Wait> PreInitialize()
    {
        yield return Wait.NextFrame;
    }

    public IEnumerator<Wait> Initialize()
    {
        if (IsAlreadyInitialized(initialized))
            yield break;
        initialized = true;
        yield return Wait.NextFrame;
    }

    public IEnumerator<Wait> Reset(bool initialize)
    {
        initialized = false;
        yield return StartSteps(initialize ? Initialize() : PreInitialize());
    }
}
