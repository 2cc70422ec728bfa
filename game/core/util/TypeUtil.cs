using System.Collections.Concurrent;
using System.Runtime.CompilerServices;

namespace Moonforge.Core;

public static class TypeUtil
{
    /// <summary>Records are read on several threads.</summary>
    private static readonly ConcurrentDictionary<Type, object?> m_defaultValues = [];

    /// <summary>What a field of a type holds when nobody has set it.</summary>
    public static object? GetDefaultValue(Type? type)
    {
        if (type == null)
        {
            Log.Warning("Cannot get default value; type is null.");
            return null;
        }
        return m_defaultValues.GetOrAdd(type, MakeZero);
    }

    private static object? MakeZero(Type type) =>
        type.IsValueType && Nullable.GetUnderlyingType(type) == null ? RuntimeHelpers.GetUninitializedObject(type) : null;
}
