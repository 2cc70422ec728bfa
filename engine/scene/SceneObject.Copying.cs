namespace Moonforge.Engine.Scene;

public sealed partial class SceneObject
{
    /// <summary>The place in the tree order of the template that is being made or copied.</summary>
    internal int TreeIndex { get; set; }

    /// <summary>
    /// Makes a live copy of a template below a parent, or at the top. The parent is there when the created hooks run.
    /// </summary>
    public SceneObject Copy(SceneObject? parent = null)
    {
        if (!IsTemplate)
            throw new InvalidOperationException($"Cannot copy {Name}; it is no template.");
        var copy = TemplateCopy.Make(this);
        copy.Name = Name + "(Clone)";
        copy.Enter(parent);
        return copy;
    }

    /// <summary>A copy of this object alone, below the copy of its parent, with no hook run yet.</summary>
    internal SceneObject CopyAlone(SceneObject? parent)
    {
        var copy = new SceneObject(Name, inert: false)
        {
            Tag = Tag,
            ActiveSelf = ActiveSelf,
            SurvivesReload = SurvivesReload,
            Parent = parent,
            _anchorMin = _anchorMin,
            _anchorMax = _anchorMax,
            _pivot = _pivot,
            _anchoredPosition = _anchoredPosition,
            _sizeDelta = _sizeDelta,
            _scale = _scale,
            _rotation = _rotation,
        };
        parent?._children.Add(copy);
        copy._children.Capacity = _children.Count;
        copy._components.Capacity = _components.Count;
        foreach (var component in _components)
            copy._components.Add(component.CopyFor(copy));
        return copy;
    }
}
