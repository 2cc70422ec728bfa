using Moonforge.Engine.Steps;

namespace Moonforge.Engine.Scene;

/// <summary>
/// From the created hooks to the destroyed ones. Every change sets the flags first, everywhere, and runs the hooks then,
/// from the top down: so hooks see a settled scene, and may change it.
/// </summary>
public sealed partial class SceneObject
{
    private bool _woken;
    private bool _isLeaving;

    /// <summary>The object's own flag; see <see cref="ActiveInTree"/>.</summary>
    public bool ActiveSelf { get; private set; } = true;

    /// <summary>Active itself, and so is everything above it.</summary>
    public bool ActiveInTree { get; private set; }

    internal bool IsDestroyed { get; private set; }

    /// <summary>Waits for its destruction: still there, but no longer found by name.</summary>
    internal bool IsDoomed { get; set; }

    private bool ParentIsActive => Parent?.ActiveInTree ?? !IsTemplate;

    public void SetActive(bool active)
    {
        if (IsDestroyed || ActiveSelf == active)
            return;
        ActiveSelf = active;
        if (IsTemplate)
            return;
        Parent?.ChildrenChanged();
        RefreshActive();
    }

    /// <summary>Destroys the object and all below it at the end of the frame, or after some seconds of game time.</summary>
    public void Destroy(double delay = 0) => SceneTree.Doom(this, delay);

    /// <summary>
    /// Destroys the object and all below it now. Level after level, so that a hook can still move out whatever lies
    /// deeper; that lives on.
    /// </summary>
    public void DestroyNow()
    {
        if (IsDestroyed || _isLeaving)
            return;
        var left = new List<SceneObject>();
        var ended = new List<Routine>();
        Leave(left, ended);
        for (var i = 0; i < left.Count; i++)
            left[i].LeaveBelow(left, ended);
        Detach();
        foreach (var sceneObject in left)
            sceneObject.Vanish();
        SceneTree.NoteDestroyed();
        StepRunner.WakeWaiters(ended);
    }

    /// <summary>Becomes part of the running scene. The created hooks don't wait until all above is active.</summary>
    private void Enter(SceneObject? parent)
    {
        if (parent is { IsTemplate: true })
            throw new InvalidOperationException($"Cannot put {Name} into the template {parent.Name}.");
        AttachTo(parent.Exists() ? parent : null);
        if (ActiveSelf && ParentIsActive)
        {
            RefreshActive();
            return;
        }
        var components = new List<Component>();
        WakeBelow(components);
        foreach (var component in components)
            component.Wake();
    }

    private void WakeBelow(List<Component> components)
    {
        if (!ActiveSelf)
            return;
        _woken = true;
        components.AddRange(_components);
        foreach (var child in _children)
            child.WakeBelow(components);
    }

    private void RefreshActive()
    {
        var active = ActiveSelf && ParentIsActive && !IsDestroyed;
        if (active == ActiveInTree)
            return;
        var components = new List<Component>();
        SetActiveInTree(active, components);
        Redraw.Request();
        if (active)
        {
            foreach (var component in components)
                component.Wake();
        }
        else
        {
            StepRunner.StopInactive();
        }
        foreach (var component in components)
            component.RefreshActive();
    }

    private void SetActiveInTree(bool active, List<Component> components)
    {
        ActiveInTree = active;
        _woken |= active;
        components.AddRange(_components);
        foreach (var child in _children)
        {
            if (child.ActiveSelf)
                child.SetActiveInTree(active, components);
        }
    }

    private void LeaveBelow(List<SceneObject> left, List<Routine> ended)
    {
        if (_children.Count == 0)
            return;
        foreach (var child in _children.ToArray())
        {
            // The hook of a sibling may have moved it out, or destroyed it.
            if (child.Parent == this && !child._isLeaving)
                child.Leave(left, ended);
        }
    }

    /// <summary>Runs the last hooks of this object alone.</summary>
    private void Leave(List<SceneObject> left, List<Routine> ended)
    {
        _isLeaving = true;
        left.Add(this);
        if (IsTemplate || _components.Count == 0)
            return;
        var components = _components.ToArray();
        foreach (var component in components)
            component.BeginLeaving(ended);
        foreach (var component in components)
            component.EndLeaving();
    }

    private void Vanish()
    {
        // What the last hooks put in here goes too.
        while (_children.Find(static child => !child._isLeaving) is { } late)
            late.DestroyNow();
        // One of them may have moved this object away when its own had run already.
        if (Parent is not { _isLeaving: true })
            Detach();
        Parent = null;
        _children.Clear();
        ActiveInTree = false;
        IsDestroyed = true;
    }
}
