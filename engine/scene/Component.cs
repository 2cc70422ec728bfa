using Moonforge.Engine.Logging;
using Moonforge.Engine.Steps;

namespace Moonforge.Engine.Scene;

/// <summary>
/// Something that an object does. Override the hooks that are needed; a component without updates costs nothing in
/// a frame. A copy of a template's component shares what field initialisers made, except for lists, arrays, maps,
/// sets, queues and stacks: make other things in <see cref="OnCreated"/>.
/// </summary>
public abstract class Component
{
    private HookSet _hooks;
    private bool _enabled = true;
    private bool _woken;
    private bool _notified;
    private bool _startQueued;
    private bool _isLeaving;

    /// <summary>The object that this component is part of.</summary>
    public SceneObject Object { get; internal set; } = null!;

    public string Name => Object.Name;

    public bool Enabled
    {
        get => _enabled;
        set
        {
            if (_enabled == value)
                return;
            _enabled = value;
            Redraw.Request();
            RefreshActive();
        }
    }

    /// <summary>Enabled, on an object that is active in the tree.</summary>
    public bool IsActiveAndEnabled => _enabled && CanRunSteps;

    internal bool IsDestroyed { get; private set; }

    /// <summary>Whether the first-frame hook has run.</summary>
    internal bool IsStarted { get; private set; }

    /// <summary>Steps don't mind whether the component is enabled.</summary>
    internal bool CanRunSteps => !_isLeaving && Object.ActiveInTree;

    /// <summary>How many routines it has, so that those without any needn't be looked for.</summary>
    internal int RoutineCount { get; set; }

    /// <summary>Starts a routine that belongs to this component. It runs at once, up to its first wait.</summary>
    public Routine StartSteps(IEnumerator<Wait> steps) => StepRunner.Start(this, steps);

    /// <summary>Ends all routines of this component.</summary>
    public void StopSteps() => StepRunner.StopAll(this);

    public T? GetComponent<T>()
        where T : class =>
        Object.GetComponent<T>();

    /// <summary>Destroys this component alone, at the end of the frame.</summary>
    public void Destroy() => SceneTree.Doom(this);

    public void DestroyNow()
    {
        if (_isLeaving)
            return;
        var ended = new List<Routine>();
        BeginLeaving(ended);
        EndLeaving();
        Object.Remove(this);
        SceneTree.NoteDestroyed();
        Redraw.Request();
        StepRunner.WakeWaiters(ended);
    }

    public override string ToString() => $"{(Object == null ? "" : Object.Name)} ({GetType().Name})";

    /// <summary>Once, as soon as the object is made, also when something above it is inactive.</summary>
    protected internal virtual void OnCreated() { }

    protected internal virtual void OnEnabled() { }

    /// <summary>Once, in the first frame in which the component is active, before its first update.</summary>
    protected internal virtual void OnStart() { }

    protected internal virtual void OnUpdate() { }

    /// <summary>After updates and steps, together with the tweens: for what moves by itself.</summary>
    protected internal virtual void OnAnimate() { }

    protected internal virtual void OnLateUpdate() { }

    protected internal virtual void OnDisabled() { }

    /// <summary>Once, and only if the created hook has run. Everything below the object still stands.</summary>
    protected internal virtual void OnDestroyed() { }

    /// <summary>The program was minimised or the machine slept (true), or it goes on (false).</summary>
    protected internal virtual void OnPause(bool paused) { }

    /// <summary>The program ends; comes before the first destroyed hook.</summary>
    protected internal virtual void OnQuit() { }

    /// <summary>The rectangle of the object is no longer what it was. May come often: note it, work later.</summary>
    protected internal virtual void OnSizeChanged() { }

    /// <summary>A child came, went, moved in the order, was resized or changed its activity.</summary>
    protected internal virtual void OnChildrenChanged() { }

    /// <summary>For setters: takes a value and, when it is a new one, tells <see cref="OnValueChanged"/>.</summary>
    protected void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        OnValueChanged();
    }

    /// <summary>Another value was set. In a template too, where parts may still be missing.</summary>
    protected virtual void OnValueChanged() { }

    /// <summary>A copy for another object, in the state that the template describes.</summary>
    internal Component CopyFor(SceneObject owner)
    {
        var copy = (Component)MemberwiseClone();
        copy.Object = owner;
        return copy;
    }

    internal void Wake()
    {
        if (_woken || _isLeaving)
            return;
        _woken = true;
        _hooks = HookSet.Of(GetType());
        SceneTree.Register(this);
        Run(Hook.Created);
    }

    internal void RefreshActive()
    {
        // Nothing inert is ever woken.
        var active = _woken && IsActiveAndEnabled;
        if (active == _notified || _isLeaving)
            return;
        _notified = active;
        Run(active ? Hook.Enabled : Hook.Disabled);
        if (active && !_startQueued && _hooks.HasFrames)
        {
            _startQueued = true;
            SceneTree.QueueStart(this);
        }
    }

    /// <summary>The first-frame hook. A component that is inactive by now waits for its next activation.</summary>
    internal void StartNow()
    {
        _startQueued = IsActiveAndEnabled;
        if (!_startQueued || IsStarted)
            return;
        IsStarted = true;
        Run(Hook.Start);
    }

    /// <summary>Ends the routines, whose waiters are to be woken by the caller, and the activity.</summary>
    internal void BeginLeaving(List<Routine> ended)
    {
        if (_isLeaving)
            return;
        _isLeaving = true;
        StepRunner.End(this, ended);
        if (_notified)
            Run(Hook.Disabled);
    }

    internal void EndLeaving()
    {
        if (_woken)
        {
            _woken = false;
            Run(Hook.Destroyed);
        }
        IsDestroyed = true;
    }

    internal bool Has(Hook hook) => _hooks.Has(hook);

    /// <summary>Runs a hook that comes from outside, unless the component is on its way out.</summary>
    internal void Notify(Hook hook, bool flag = false)
    {
        if (!_isLeaving)
            Run(hook, flag);
    }

    /// <summary>Runs one hook; a failure is logged and ends that hook only.</summary>
    internal void Run(Hook hook, bool flag = false)
    {
        if (!_hooks.Has(hook))
            return;
        try
        {
            switch (hook)
            {
                case Hook.Created: OnCreated(); break;
                case Hook.Enabled: OnEnabled(); break;
                case Hook.Start: OnStart(); break;
                case Hook.Update: OnUpdate(); break;
                case Hook.Animate: OnAnimate(); break;
                case Hook.LateUpdate: OnLateUpdate(); break;
                case Hook.Disabled: OnDisabled(); break;
                case Hook.Destroyed: OnDestroyed(); break;
                case Hook.Pause: OnPause(flag); break;
                case Hook.Quit: OnQuit(); break;
                case Hook.SizeChanged: OnSizeChanged(); break;
                case Hook.ChildrenChanged: OnChildrenChanged(); break;
            }
        }
        catch (Exception failure)
        {
            Log.Exception(failure, this);
        }
    }
}
