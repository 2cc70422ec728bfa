using System.Diagnostics.CodeAnalysis;
using Moonforge.Engine.Logging;
using Moonforge.Engine.Steps;

namespace Moonforge.Engine.Scene;

/// <summary>
/// A named thing in the scene: a place in the tree, a rectangle and the components that make it do something.
/// An object of a template is inert: it has real components, but none of their hooks ever runs.
/// </summary>
public sealed partial class SceneObject
{
    private readonly List<SceneObject> _children = [];
    private readonly List<Component> _components = [];
    private bool _woken;

    /// <summary>Makes an object in the running scene, at the top or below a parent.</summary>
    public SceneObject(string name, SceneObject? parent = null)
        : this(name, inert: parent is { IsTemplate: true })
    {
        if (IsTemplate)
            AttachTo(parent, parent!._children.Count);
        else
            Enter(parent);
    }

    private SceneObject(string name, bool inert)
    {
        Name = name;
        IsTemplate = inert;
    }

    public string Name { get; set; }

    /// <summary>Free words by which code finds special objects, such as "MainCamera".</summary>
    public string Tag { get; set; } = "";

    public SceneObject? Parent { get; private set; }

    public IReadOnlyList<SceneObject> Children => _children;

    public IReadOnlyList<Component> Components => _components;

    /// <summary>The object's own flag; see <see cref="ActiveInTree"/>.</summary>
    public bool ActiveSelf { get; private set; } = true;

    /// <summary>Active itself, and so is everything above it.</summary>
    public bool ActiveInTree { get; private set; }

    /// <summary>Part of a template: inert, to be copied.</summary>
    public bool IsTemplate { get; }

    /// <summary>Stays when the scene is made anew. Only heeded on objects at the top.</summary>
    public bool SurvivesReload { get; set; }

    internal bool IsDestroyed { get; private set; }

    /// <summary>Waits for its destruction: still there, but no longer found by name.</summary>
    internal bool IsDoomed { get; set; }

    public static SceneObject CreateTemplate(string name) => new(name, inert: true);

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

    /// <summary>Moves this object below another one, as its last child, or to the top.</summary>
    public void SetParent(SceneObject? parent, bool keepWorldPlace = false)
    {
        if (IsDestroyed || parent == Parent)
            return;
        if (parent != null && (parent == this || parent.IsBelow(this)))
            throw new InvalidOperationException($"Cannot put {Name} below itself.");
        if (parent != null && parent.IsTemplate != IsTemplate)
            throw new InvalidOperationException($"Cannot mix the template and the running scene: {Name}, {parent.Name}.");

        var place = keepWorldPlace ? WorldPlace : default;
        Detach();
        AttachTo(parent, parent?._children.Count ?? 0);
        if (keepWorldPlace)
            WorldPlace = place;
        RefreshActive();
    }

    /// <summary>The place among the parent's children; later ones are drawn above earlier ones.</summary>
    public int SiblingIndex
    {
        get => Siblings.IndexOf(this);
        set
        {
            var siblings = Siblings;
            var index = Math.Max(0, Math.Min(value, siblings.Count - 1));
            if (index < siblings.Count && siblings[index] == this)
                return;
            siblings.Remove(this);
            siblings.Insert(index, this);
            Parent?.ChildrenChanged();
            Redraw.Request();
        }
    }

    public bool IsBelow(SceneObject ancestor)
    {
        for (var above = Parent; above != null; above = above.Parent)
        {
            if (above == ancestor)
                return true;
        }
        return false;
    }

    /// <summary>Finds a direct child by name, or something deeper by a path with slashes. Inactive ones count.</summary>
    public SceneObject? Find(string path)
    {
        var slash = path.IndexOf('/');
        var name = slash < 0 ? path : path[..slash];
        foreach (var child in _children)
        {
            if (child.IsDoomed || child.Name != name)
                continue;
            var found = slash < 0 ? child : child.Find(path[(slash + 1)..]);
            if (found != null)
                return found;
        }
        return null;
    }

    public T AddComponent<T>()
        where T : Component, new()
    {
        var component = new T();
        Adopt(component);
        return component;
    }

    public Component AddComponent(Type type)
    {
        var component = (Component)Activator.CreateInstance(type)!;
        Adopt(component);
        return component;
    }

    public T? GetComponent<T>()
        where T : class
    {
        foreach (var component in _components)
        {
            if (component is T match)
                return match;
        }
        return null;
    }

    public Component? GetComponent(Type type) => _components.Find(type.IsInstanceOfType);

    public bool TryGetComponent<T>([NotNullWhen(true)] out T? component)
        where T : class =>
        (component = GetComponent<T>()) != null;

    /// <summary>The nearest component of a kind on this object or above it.</summary>
    public T? GetComponentInParents<T>()
        where T : class
    {
        for (var at = this; at != null; at = at.Parent)
        {
            if (at.GetComponent<T>() is { } found)
                return found;
        }
        return null;
    }

    /// <summary>The components of a kind on this object and below it, in tree order.</summary>
    public IEnumerable<T> GetComponentsBelow<T>(bool includeInactive = false)
        where T : class
    {
        if (!includeInactive && !ActiveSelf)
            yield break;
        foreach (var component in _components)
        {
            if (component is T match)
                yield return match;
        }
        foreach (var child in _children)
        {
            foreach (var match in child.GetComponentsBelow<T>(includeInactive))
                yield return match;
        }
    }

    /// <summary>Destroys the object and all below it at the end of the frame, or after some seconds of game time.</summary>
    public void Destroy(double delay = 0) => SceneTree.Doom(this, delay);

    /// <summary>Destroys the object and all below it now.</summary>
    public void DestroyNow()
    {
        if (IsDestroyed)
            return;
        StepRunner.StopBelow(this);
        foreach (var component in _components.ToArray())
            component.Tear();
        // What a hook moved out in the meantime is no child any more, and lives on.
        while (_children.Count > 0)
            _children[0].DestroyNow();
        Detach();
        IsDestroyed = true;
        ActiveInTree = false;
    }

    public override string ToString() => Name;

    internal void Remove(Component component) => _components.Remove(component);

    /// <summary>Tells the components that the list or the activity of the children changed; layouts wait for it.</summary>
    internal void ChildrenChanged()
    {
        if (IsTemplate)
            return;
        foreach (var component in _components)
            component.OnChildrenChanged();
    }

    private List<SceneObject> Siblings => Parent?._children ?? SceneTree.TopObjects;

    private bool ParentIsActive => Parent?.ActiveInTree ?? !IsTemplate;

    private void Enter(SceneObject? parent)
    {
        AttachTo(parent, parent?._children.Count ?? 0);
        RefreshActive(isNew: true);
    }

    private void AttachTo(SceneObject? parent, int index)
    {
        Parent = parent;
        if (parent != null)
        {
            parent._children.Insert(index, this);
            parent.ChildrenChanged();
        }
        else if (!IsTemplate)
        {
            SceneTree.TopObjects.Add(this);
        }
        InvalidateSize();
    }

    private void Detach()
    {
        var parent = Parent;
        Siblings.Remove(this);
        Parent = null;
        parent?.ChildrenChanged();
        Redraw.Request();
    }

    private void Adopt(Component component)
    {
        component.Object = this;
        _components.Add(component);
        if (IsTemplate)
            return;
        if (!_woken)
            return;
        component.Wake();
        component.RefreshActive();
    }

    /// <summary>Runs the created hooks of this object and of all below it that are active as seen from here.</summary>
    private void Wake()
    {
        if (!ActiveSelf || IsDestroyed)
            return;
        if (!_woken)
        {
            _woken = true;
            for (var i = 0; i < _components.Count; i++)
                _components[i].Wake();
        }
        for (var i = 0; i < _children.Count; i++)
            _children[i].Wake();
    }

    /// <summary>
    /// Passes a change of activity on: first the flags everywhere, then the hooks from the top down. What is new
    /// gets its created hooks also below an inactive parent.
    /// </summary>
    private void RefreshActive(bool isNew = false)
    {
        if (IsTemplate)
            return;
        var changed = new List<SceneObject>();
        MarkActive(changed);
        if (isNew || (changed.Count > 0 && ActiveInTree))
            Wake();
        else if (changed.Count > 0)
            StepRunner.StopBelow(this);
        if (changed.Count == 0)
            return;
        Redraw.Request();
        foreach (var sceneObject in changed)
        {
            foreach (var component in sceneObject._components.ToArray())
                component.RefreshActive();
        }
    }

    private void MarkActive(List<SceneObject> changed)
    {
        var active = ActiveSelf && ParentIsActive && !IsDestroyed;
        if (active == ActiveInTree)
            return;
        ActiveInTree = active;
        changed.Add(this);
        foreach (var child in _children)
            child.MarkActive(changed);
    }
}
