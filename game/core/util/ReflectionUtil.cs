/*
 * Reaches public members by name on an object's runtime type. The two getters and the setter share
 * Find, which warns and yields null when the object or member is missing; the getters then return
 * null and the setter writes nothing. GetGenericArgument stands apart and picks a type argument by
 * position.
 */
using System.Reflection;

namespace Moonforge.Core;

/// <summary>Reads and writes a public field or property that is named while the game runs.</summary>
public static class ReflectionUtil
{
    private const BindingFlags PUBLIC = BindingFlags.Public | BindingFlags.Instance | BindingFlags.Static;

    public static Type? GetFieldOrPropertyType(object? obj, string name, bool suppressDebug = false) =>
        Find(obj, name, "get field or property type", suppressDebug) switch
        {
            FieldInfo field => field.FieldType,
            PropertyInfo property => property.PropertyType,
            _ => null,
        };

    /// <summary>
    /// Null may mean a missing member or a member that holds null.
    /// </summary>
    public static object? GetFieldOrPropertyValue(object? obj, string name, bool suppressDebug = false) =>
        Find(obj, name, "get field or property value", suppressDebug) switch
        {
            FieldInfo field => field.GetValue(obj),
            PropertyInfo property => property.GetValue(obj),
            _ => null,
        };

    /// <summary>
    /// A struct arrives boxed, so the write changes the box and not the caller's variable.
    /// </summary>
    public static void SetFieldOrPropertyValue(object? obj, string name, object? value, bool suppressDebug = false)
    {
        var member = Find(obj, name, "set field or property value", suppressDebug);
        // At most one of the casts succeeds. ArgumentException covers a value of the wrong type
        // and a property without a setter; an exception thrown inside a setter arrives wrapped in
        // another type and passes on to the caller.
        try
        {
            (member as FieldInfo)?.SetValue(obj, value);
            (member as PropertyInfo)?.SetValue(obj, value);
        }
        catch (ArgumentException failure)
        {
            if (!suppressDebug)
                Log.Warning($"Cannot set field or property value; {failure.Message}");
        }
    }

    public static Type? GetGenericArgument(Type? type, int index, bool suppressDebug = false)
    {
        // A null or non-generic type gives an empty array, so the range test turns down any index.
        var arguments = type?.GetGenericArguments() ?? [];
        if (index >= 0 && index < arguments.Length)
            return arguments[index];
        if (!suppressDebug)
            Log.Warning($"Cannot get generic argument; {(type == null ? "type is null." : "index is out of range.")}");
        return null;
    }

    private static MemberInfo? Find(object? obj, string name, string purpose, bool suppressDebug)
    {
        var type = obj?.GetType();
        // A field wins over a property of the same name. Static members are found too, but still
        // need an object to supply the type.
        var member = (MemberInfo?)type?.GetField(name, PUBLIC) ?? type?.GetProperty(name, PUBLIC);
        if (member == null && !suppressDebug)
        {
            Log.Warning(type == null
                ? $"Cannot {purpose}; obj is null."
                : $"Cannot {purpose}; {type.Name} does not have a field or property named \"{name}\".");
        }
        return member;
    }
}
