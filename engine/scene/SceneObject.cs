using System.Diagnostics.CodeAnalysis;
using Moonforge.Engine.Values;

namespace Moonforge.Engine.Scene;

/// <summary>
/// A named thing in the scene: a place in the tree, a rectangle and the components that make it do something.
/// An object of a template is inert: it has real components, but none of their hooks ever runs.
/// </summary>
public sealed partial class SceneObject
{
    private readonly List<SceneObject> _children = [];
    private readonly List<Component> _components = [];

    /// <summary>Makes an object in the running scene, at the top or below a parent.</summary>
    public SceneObject(string name, SceneObject? parent = null)
        : this(name, inert: parent is { IsTemplate: true })
    {
        if (IsTemplate)
            AttachTo(parent);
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

    /// <summary>Part of a template: inert, to be copied.</summary>
    public bool IsTemplate { get; }

    /// <summary>Stays when the scene is made anew. Only heeded on objects at the top.</summary>
    public bool SurvivesReload { get; set; }

    public static SceneObject CreateTemplate(string name) => new(name, inert: true);

    /// <summary>Moves this object below another one, as its last child, or to the top.</summary>
    public void SetParent(SceneObject? parent, bool keepWorldPlace = false)
    {
        if (!parent.Exists())
            parent = null;
        if (IsDestroyed || parent == Parent)
            return;
        if (parent != null && (parent == this || parent.IsBelow(this)))
            throw new InvalidOperationException($"Cannot put {Name} below itself.");
        if (parent != null && parent.IsTemplate != IsTemplate)
            throw new InvalidOperationException($"Cannot mix the template and the running scene: {Name}, {parent.Name}.");

        var place = keepWorldPlace ? WorldPlace : default;
        Detach();
        AttachTo(parent);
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
            var index = value.Clamp(0, siblings.Count - 1);
            if (index < siblings.Count && siblings[index] == this)
                return;
            siblings.Remove(this);
            siblings.Insert(index, this);
            Parent?.ChildrenChanged();
            Redraw.Request();
        }
    }

    /// <summary>How many objects are above it.</summary>
    internal int Depth => Parent == null ? 0 : Parent.Depth + 1;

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
    public SceneObject? Find(string path) => Find(path.AsSpan());

    private SceneObject? Find(ReadOnlySpan<char> path)
    {
        var slash = path.IndexOf('/');
        var name = slash < 0 ? path : path[..slash];
        foreach (var child in _children)
        {
            if (child.IsDoomed || !name.SequenceEqual(child.Name))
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
    public List<T> GetComponentsBelow<T>(bool includeInactive = false)
        where T : class
    {
        var found = new List<T>();
        AddComponentsBelow(found, includeInactive);
        return found;
    }

    public override string ToString() => Name;

    internal void Remove(Component component) => _components.Remove(component);

    /// <summary>Tells the components that the list or the activity of the children changed; layouts wait for it.</summary>
    internal void ChildrenChanged()
    {
        if (IsTemplate)
            return;
        for (var i = 0; i < _components.Count; i++)
            _components[i].Notify(Hook.ChildrenChanged);
    }

    private void AddComponentsBelow<T>(List<T> found, bool includeInactive)
    {
        if (!includeInactive && !ActiveSelf)
            return;
        foreach (var component in _components)
        {
            if (component is T match)
                found.Add(match);
        }
        foreach (var child in _children)
            child.AddComponentsBelow(found, includeInactive);
    }

    private List<SceneObject> Siblings => Parent?._children ?? SceneTree.TopObjects;

    private void AttachTo(SceneObject? parent)
    {
        Parent = parent;
        if (parent != null)
        {
            parent._children.Add(this);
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
        if (!_woken)
            return;
        component.Wake();
        component.RefreshActive();
    }
}
