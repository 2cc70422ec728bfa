using System.Diagnostics.CodeAnalysis;

namespace Moonforge.Core;

/// <summary>
/// Base of every subsystem's manager. The life-cycle operations (<c>PreInitialize</c>, <c>Initialize</c>,
/// <c>PreReset</c>, <c>Reset</c>) are no part of it: each manager declares those it needs, under these names, as
/// public operations that return steps.
/// </summary>
public abstract class BaseManager<T> : SingletonBehaviour<T>, IManager
    where T : BaseManager<T>, new()
{
    private bool m_dontDestroyOnLoad;

    /// <summary>Without effect: whoever changes the player's state asks the session to save it.</summary>
    public virtual void SetDirty() { }

    public virtual void SetDontDestroyOnLoad()
    {
        Object.SurvivesReload = true;
        m_dontDestroyOnLoad = true;
    }

    public virtual bool GetDontDestroyOnLoad() => m_dontDestroyOnLoad;

    /// <summary>Whether the manager has begun already; then it warns, since nobody should begin it twice.</summary>
    protected bool IsAlreadyInitialized(bool initialized)
    {
        if (initialized)
            Log.Warning($"{typeof(T).Name} is already initialized.", this);
        return initialized;
    }

    /// <summary>Whether settings that the manager needs can't be had; then it says so and gives up all that it is doing.</summary>
    protected bool IsConfigMissing([NotNullWhen(false)] object? config, string name)
    {
        if (config != null)
            return false;
        Log.Error($"Unable to load {name} config.", this);
        StopSteps();
        return true;
    }
}
