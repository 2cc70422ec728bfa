/*
 * Wraps the engine's component calls so that they can be made on objects that may be missing. The
 * public methods test the object with Exists before they touch it, and otherwise warn and return
 * null or do nothing. Removal ends in Destroy, which accepts the null that a failed search hands
 * it. Copying finds or adds the target through GetOrCreateComponent, then fills it by reflection
 * in CopyValues. Suppressing the log silences the warning but leaves the result the same.
 */
using System.Reflection;

namespace Halvix;

/// <summary>Finds, adds and removes components; what is missing costs a warning, never a failure.</summary>
public static class ComponentUtil
{
    /// <summary>
    /// DeclaredOnly leaves out inherited members, so a copy keeps its own values for whatever the
    /// base classes hold.
    /// </summary>
    private const BindingFlags OWN_MEMBERS =
        BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    public static T? GetComponent<T>(SceneObject? go, bool suppressDebugLog = false)
        where T : Component
    {
        if (!go.Exists())
        {
            Warn($"Cannot get component {typeof(T).Name}; go is null", suppressDebugLog);
            return null;
        }
        var component = go.GetComponent<T>();
        if (component == null)
            Warn($"{go.Name} does not have a {typeof(T).Name} component.", suppressDebugLog, go);
        return component;
    }

    public static T? GetOrCreateComponent<T>(SceneObject? go, bool suppressDebugLog = false)
        where T : Component =>
        (T?)GetOrCreateComponent(go, typeof(T), suppressDebugLog);

    public static Component? GetOrCreateComponent(SceneObject? go, Type? componentType, bool suppressDebugLog = false)
    {
        if (componentType == null)
            Warn("Cannot get or create component; componentType is null", suppressDebugLog);
        else if (go.Exists())
            return go.GetComponent(componentType) ?? go.AddComponent(componentType);
        else
            Warn($"Cannot get or create component {componentType.Name}; go is null", suppressDebugLog);
        return null;
    }

    /// <summary>The component of the nearest object above that has one.</summary>
    public static T? GetComponentInAncestors<T>(SceneObject? go, bool suppressDebugLog = false)
        where T : Component
    {
        if (!go.Exists())
        {
            Warn($"Cannot get component {typeof(T).Name} in ancestors; go is null.", suppressDebugLog);
            return null;
        }
        // The search starts at the parent, so a component on the object itself doesn't count. A
        // root has no parent and ends in the warning.
        var component = go.Parent?.GetComponentInParents<T>();
        if (component == null)
            Warn($"Could not get component {typeof(T).Name} in ancestors of {go.Name}.", suppressDebugLog, go);
        return component;
    }

    public static void DestroyComponent<T>(SceneObject? go, bool immediate = false, bool suppressDebugLog = false)
        where T : Component =>
        Destroy(GetComponent<T>(go, suppressDebugLog), immediate);

    public static void DestroyComponentsInChildren<T>(SceneObject? go, bool immediate = false, bool suppressDebugLog = false)
        where T : Component
    {
        if (!go.Exists())
        {
            Warn($"Cannot destroy components {typeof(T).Name} in children; go is null", suppressDebugLog);
            return;
        }
        // The array is a snapshot: destroying components while the tree is still being walked
        // could disturb the walk.
        foreach (var component in go.GetComponentsBelow<T>().ToArray())
            Destroy(component, immediate);
    }

    /// <summary>Gives an object a component that has all the values which the source's own class declares.</summary>
    public static T? AddComponentCopy<T>(SceneObject? go, T? source, bool suppressDebugLog = false)
        where T : Component
    {
        // The source's runtime class decides what is added, so a derived source gives a derived
        // copy. If the object has such a component already, that one is overwritten and no second
        // one is added.
        if (!go.Exists())
            Warn($"Cannot copy component {typeof(T).Name}; {nameof(SceneObject)} to copy into is not set", suppressDebugLog);
        else if (!source.Exists())
            Warn($"Cannot copy component {typeof(T).Name}; {typeof(T).Name} component to copy from is not set", suppressDebugLog);
        else
            return CopyValues(source, (T)GetOrCreateComponent(go, source.GetType(), suppressDebugLog)!);
        return null;
    }

    private static T CopyValues<T>(T source, T copy)
        where T : Component
    {
        // Properties come first and fields after them, so a field ends with the source's value
        // even if a setter changed it on the way. References are copied as they are: a list in the
        // source is then shared by both components.
        foreach (var property in source.GetType().GetProperties(OWN_MEMBERS).Where(each => each.CanWrite && each.CanRead))
            property.SetValue(copy, property.GetValue(source));
        foreach (var field in source.GetType().GetFields(OWN_MEMBERS))
            field.SetValue(copy, field.GetValue(source));
        return copy;
    }

    private static void Destroy(Component? component, bool immediate)
    {
        if (immediate)
            component?.DestroyNow();
        else
            component?.Destroy();
    }

    private static void Warn(string message, bool suppressDebugLog, SceneObject? context = null)
    {
        if (!suppressDebugLog)
            Log.Warning(message, context);
    }
}
