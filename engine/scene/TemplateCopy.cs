/*
 * Copies a tree of scene objects in two passes. Make first walks the template depth first through
 * CopyTree, which makes each object's copy under its parent's copy and records the pair. Only then
 * does it run Redirect over the fields of the copied components, since a field may point to an
 * object that comes later in the tree. Both passes share the paired lists of one short-lived
 * instance, while the fields found by reflection are cached per type for all copies.
 */
using System.Collections;
using System.Reflection;

namespace Moonforge.Engine.Scene;

/// <summary>
/// A deep copy of a template. What its components hold of the template itself points into the copy; lists, arrays,
/// maps, sets, queues and stacks are the copy's own; everything else is shared.
/// </summary>
internal sealed class TemplateCopy
{
    /// <summary>Those that can be made from what they hold, but not filled without knowing its type.</summary>
    private static readonly Type[] s_collections = [typeof(HashSet<>), typeof(SortedSet<>), typeof(Queue<>), typeof(Stack<>)];

    private static readonly Dictionary<Type, FieldInfo[]> s_fields = [];

    /// <summary>
    /// The two lists run in parallel: _copies[i] is the copy of _originals[i], so both must grow
    /// together.
    /// </summary>
    private readonly List<SceneObject> _originals = [];
    private readonly List<SceneObject> _copies = [];

    public static SceneObject Make(SceneObject template)
    {
        var work = new TemplateCopy();
        var copy = work.CopyTree(template, null);
        foreach (var made in work._copies)
        {
            foreach (var component in made.Components)
                work.Redirect(component);
        }
        return copy;
    }

    private SceneObject CopyTree(SceneObject original, SceneObject? parent)
    {
        // The index is taken before the object is added, so it is the object's own position. A
        // root with children A and B, where A has a child C, gives root 0, A 1, C 2, B 3.
        original.TreeIndex = _originals.Count;
        var copy = original.CopyAlone(parent);
        _originals.Add(original);
        _copies.Add(copy);
        foreach (var child in original.Children)
            CopyTree(child, copy);
        return copy;
    }

    private void Redirect(Component component)
    {
        foreach (var field in FieldsOf(component.GetType()))
        {
            var value = field.GetValue(component);
            if (value == null)
                continue;
            var redirected = Redirect(value);
            if (!ReferenceEquals(redirected, value))
                field.SetValue(component, redirected);
        }
    }

    /// <summary>
    /// Goes by the type of the value, not of the field, and calls itself for items, so nested
    /// collections are copied too. A list held by two fields becomes two lists.
    /// </summary>
    private object? Redirect(object? value)
    {
        switch (value)
        {
            case SceneObject sceneObject:
                return CopyOf(sceneObject) ?? sceneObject;
            case Component component:
                // Components are matched by position, so a copy must hold its components in the
                // original's order. For an object outside the template the search is skipped and
                // the component stays shared.
                return CopyOf(component.Object)?.Components[IndexOf(component)] ?? component;
            case ICopiedWithTemplate own:
                return own.CopyFor(Redirect);
            // Must come before IList, which arrays also implement, because an array cannot grow
            // through Add.
            case Array array:
                var items = (Array)array.Clone();
                for (var i = 0; i < items.Length; i++)
                    items.SetValue(Redirect(items.GetValue(i)), i);
                return items;
            case IList list:
                var newList = (IList)Activator.CreateInstance(list.GetType())!;
                foreach (var item in list)
                    newList.Add(Redirect(item));
                return newList;
            case IDictionary map:
                var newMap = (IDictionary)Activator.CreateInstance(map.GetType())!;
                foreach (DictionaryEntry entry in map)
                    newMap.Add(Redirect(entry.Key)!, Redirect(entry.Value));
                return newMap;
            case IEnumerable collection when IsCollection(collection.GetType()):
                return CopyCollection(collection);
            default:
                return value;
        }
    }

    private object? CopyCollection(IEnumerable collection)
    {
        var type = collection.GetType();
        var items = new ArrayList();
        foreach (var item in collection)
            items.Add(Redirect(item));
        // A stack gives first what came last.
        if (type.GetGenericTypeDefinition() == typeof(Stack<>))
            items.Reverse();
        // The typed array fits the constructor that takes a sequence. A stack pushed 1, 2, 3 lists
        // 3, 2, 1; reversed, 3 is pushed last and is on top again.
        return Activator.CreateInstance(type, items.ToArray(type.GetGenericArguments()[0]));
    }

    private SceneObject? CopyOf(SceneObject original)
    {
        // TreeIndex alone proves nothing, as it may be left from copying another template, so the
        // object at that index is compared as well.
        var index = original.TreeIndex;
        return index < _originals.Count && _originals[index] == original ? _copies[index] : null;
    }

    private static int IndexOf(Component component)
    {
        var components = component.Object.Components;
        for (var i = 0; i < components.Count; i++)
        {
            if (components[i] == component)
                return i;
        }
        throw new InvalidOperationException($"{component} is not part of its object.");
    }

    private static bool IsCollection(Type type) => type.IsGenericType && s_collections.Contains(type.GetGenericTypeDefinition());

    /// <summary>The fields that may hold something to redirect, without those of the base class of all components.</summary>
    private static FieldInfo[] FieldsOf(Type type)
    {
        if (!s_fields.TryGetValue(type, out var fields))
        {
            var all = new List<FieldInfo>();
            for (var at = type; at != null && at != typeof(Component); at = at.BaseType)
            {
                // Reflection on a derived type leaves out private fields of its base classes, so
                // each class is asked for just its own.
                all.AddRange(at.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
                    .Where(field => CanHold(field.FieldType)));
            }
            s_fields[type] = fields = [.. all];
        }
        return fields;
    }

    /// <summary>Whether a value of a type can be part of the template, or a collection that each copy needs for itself.</summary>
    private static bool CanHold(Type type) =>
        !type.IsValueType && !typeof(Delegate).IsAssignableFrom(type)
        && (!type.IsSealed || type == typeof(SceneObject) || type.IsArray || type.IsSubclassOf(typeof(Component))
            || Array.Exists([typeof(IList), typeof(IDictionary), typeof(ICopiedWithTemplate)], known => known.IsAssignableFrom(type)));
}
