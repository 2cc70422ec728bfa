/*
 * Attaches, copies, finds, visits and destroys scene objects below or above a given one, and keeps
 * no state of its own. A missing object ends a call with null, false or no change, except that
 * AddChild still returns its copy when only the parent is missing. Warn reports the miss unless
 * suppressDebugLog is set; the calls that collect children or components have no such switch and
 * return null silently.
 */
namespace Halvix;

/// <summary>Works on the scene's tree; what is missing costs a warning, never a failure.</summary>
public static class SceneObjectUtil
{
    /// <summary>
    /// A missing parent leaves the child under whatever parent it had; it is not detached. When
    /// both are missing, only the parent is reported.
    /// </summary>
    public static void AttachChild(SceneObject? parent, SceneObject? child, bool worldPositionStays = false, bool suppressDebugLog = false)
    {
        if (!parent.Exists())
            Warn("Cannot attach child; parent is null.", suppressDebugLog);
        else if (!child.Exists())
            Warn("Cannot attach child; child is null.", suppressDebugLog);
        else
            child.SetParent(parent, worldPositionStays);
    }

    /// <summary>Puts a copy of a template under a parent.</summary>
    public static SceneObject? AddChild(
        SceneObject? parent, SceneObject? childPrefab, bool worldPositionStays = false, bool suppressDebugLog = false)
    {
        if (!childPrefab.Exists())
        {
            Warn($"Cannot add child; {nameof(childPrefab)} is null.", suppressDebugLog);
            return null;
        }
        // A copy that is made in its place has its parent when its created hooks run.
        if (parent.Exists() && !worldPositionStays)
            return childPrefab.Copy(parent);
        // Reached when the parent is missing or the world position must stay. With no parent,
        // AttachChild warns and the caller still gets a copy that stands outside the tree it was
        // meant for.
        var child = childPrefab.Copy();
        AttachChild(parent, child, worldPositionStays, suppressDebugLog);
        return child;
    }

    public static T? AddChildComponent<T>(
        SceneObject? parent, T? childComponent, bool worldPositionStays = false, bool suppressDebugLog = false)
        where T : Component
    {
        if (childComponent.Exists())
            return ComponentUtil.GetComponent<T>(AddChild(parent, childComponent.Object, worldPositionStays, suppressDebugLog), suppressDebugLog);
        Warn($"Cannot add child component {typeof(T).Name}; childComponent is null.", suppressDebugLog);
        return null;
    }

    public static void DestroyChildren(SceneObject? go, bool immediate = false, bool suppressDebugLog = false)
    {
        if (go.Exists())
            Destroy(go.Children, immediate);
        else
            Warn("Cannot destroy children; go is null.", suppressDebugLog);
    }

    public static void DestroyChildrenWithComponent<T>(SceneObject? go, bool immediate = false, bool suppressDebugLog = false)
        where T : Component
    {
        if (go.Exists())
            Destroy(go.Children.Where(child => child.GetComponent<T>() != null), immediate);
        else
            Warn($"Cannot destroy children with component {typeof(T).Name}; go is null.", suppressDebugLog);
    }

    /// <summary>Visits the children in order; when recursive, each one's own children right after it.</summary>
    public static void IterateChildren(SceneObject? go, SceneObjectDelegate callback, bool recursive = false, bool suppressDebugLog = false)
    {
        if (!go.Exists())
        {
            Warn("Cannot iterate children; go is null.", suppressDebugLog);
            return;
        }
        // The array is a snapshot, so the callback may detach or destroy children without
        // upsetting the loop. A child that it adds to go is not visited.
        foreach (var child in go.Children.ToArray())
        {
            // The callback runs before the descent: a with children a1 and a2, followed by b,
            // gives a, a1, a2, b. Children that it adds to this child are visited too when
            // recursive.
            callback(child);
            if (recursive)
                IterateChildren(child, callback, recursive, suppressDebugLog);
        }
    }

    /// <summary>A direct child by name, or a deeper one by its path.</summary>
    public static SceneObject? FindChild(SceneObject? go, string childName, bool suppressDebugLog = false)
    {
        if (!go.Exists())
        {
            Warn("Cannot find child; go is null.", suppressDebugLog);
            return null;
        }
        var child = go.Find(childName);
        if (child == null)
            Warn($"Could not find child {childName} of {go.Name}", suppressDebugLog, go);
        return child;
    }

    public static T? FindChildComponent<T>(SceneObject? go, string childName, bool suppressDebugLog = false)
        where T : Component
    {
        // FindChild has warned already, so a missing child gives one warning, not two.
        if (FindChild(go, childName, suppressDebugLog) is not { } child)
            return null;
        if (child.GetComponent<T>() is { } component)
            return component;
        Warn($"Cannot find child component {typeof(T).Name}; childComponent is null.", suppressDebugLog);
        return null;
    }

    /// <summary>The nearest object above that has the name.</summary>
    public static SceneObject? FindAncestor(SceneObject? go, string ancestorName, bool suppressDebugLog = false)
    {
        if (!go.Exists())
        {
            Warn("Cannot find ancestor; go is null.", suppressDebugLog);
            return null;
        }
        // The climb starts at the parent, so go itself is no match even when it has the name.
        for (var ancestor = go.Parent; ancestor != null; ancestor = ancestor.Parent)
        {
            if (ancestor.Name == ancestorName)
                return ancestor;
        }
        Warn($"Could not find ancestor {ancestorName} of {go.Name}.", suppressDebugLog, go);
        return null;
    }

    public static bool HasActiveChildren(SceneObject? go, bool suppressDebugLog = false)
    {
        if (go.Exists())
            return go.Children.Any(child => child.ActiveSelf);
        Warn("Cannot check has active children; go is null.", suppressDebugLog);
        return false;
    }

    /// <summary>
    /// Changes direct children only, as IterateChildren is not asked to recurse; go keeps its own
    /// state.
    /// </summary>
    public static void SetChildrenActive(SceneObject? go, bool value, bool suppressDebugLog = false)
    {
        if (go.Exists())
            IterateChildren(go, child => child.SetActive(value));
        else
            Warn("Cannot set children active; go is null.", suppressDebugLog);
    }

    /// <summary>The children that count, or null when there is none.</summary>
    public static List<SceneObject>? GetChildrenTransforms(SceneObject? parent, bool includeInactive)
    {
        var children = parent.Exists() ? parent.Children.Where(child => includeInactive || child.ActiveSelf).ToList() : [];
        return children.Count > 0 ? children : null;
    }

    /// <summary>
    /// The components below an object, level by level, or null when there is none. Depth 0 is the children alone.
    /// </summary>
    public static List<T>? GetComponentsInChildren<T>(
        SceneObject? parent, bool includeInactive, bool inclideParent = false, int depth = int.MaxValue)
        where T : Component
    {
        if (!parent.Exists())
            return null;
        List<SceneObject> found = inclideParent ? [parent] : [];
        List<SceneObject> level = [parent];
        // Each pass goes one level down. For a parent with A and B, and A1 below A, depth 0 finds
        // A and B, and depth 1 adds A1. A negative depth skips the loop and leaves at most the
        // parent; the default runs until a level is empty.
        for (; depth >= 0 && level.Count > 0; depth--)
        {
            // A child left out as inactive takes its whole branch with it, since the next pass
            // searches only this level. The parent itself is not tested for being active.
            level = [.. level.SelectMany(sceneObject => GetChildrenTransforms(sceneObject, includeInactive) ?? [])];
            found.AddRange(level);
        }
        // GetComponent gives null for an object without a T, and OfType drops those nulls.
        List<T> components = [.. found.Select(sceneObject => sceneObject.GetComponent<T>()).OfType<T>()];
        return components.Count > 0 ? components : null;
    }

    /// <summary>
    /// The search goes level by level, so of two components with the same name the one nearer the
    /// parent wins. With inclideParent the parent's own component can match first.
    /// </summary>
    public static T? GetChildComponentInChildren<T>(
        SceneObject? parent, string childName, bool includeInactive, bool inclideParent = false, int depth = int.MaxValue)
        where T : Component =>
        GetComponentsInChildren<T>(parent, includeInactive, inclideParent, depth)?.Find(component => component.Name == childName);

    private static void Destroy(IEnumerable<SceneObject> children, bool immediate)
    {
        // Reads the children, and any filter on them, to the end before the first one goes, so
        // that removal can't disturb the enumeration. The last child goes first.
        foreach (var child in children.Reverse().ToArray())
        {
            if (immediate)
                child.DestroyNow();
            else
                child.Destroy();
        }
    }

    private static void Warn(string message, bool suppressDebugLog, SceneObject? context = null)
    {
        if (!suppressDebugLog)
            Log.Warning(message, context);
    }
}
