namespace Moonforge.Core;

/// <summary>A manager that reads its settings, then takes up the player's state, and can do either of them anew.</summary>
public abstract class ResettableManager<T> : BaseManager<T>
    where T : ResettableManager<T>, new()
{
    public bool initialized { get; protected set; }

    public abstract IEnumerator<Wait> PreInitialize();

    public virtual IEnumerator<Wait> Initialize()
    {
        if (IsAlreadyInitialized(initialized))
            yield break;
        initialized = true;
        yield return Wait.NextFrame;
    }

    public IEnumerator<Wait> Reset(bool initialize)
    {
        initialized = false;
        OnReset();
        yield return StartSteps(initialize ? Initialize() : PreInitialize());
    }

    /// <summary>Gives up what hangs on the state so far.</summary>
    protected virtual void OnReset() { }
}
