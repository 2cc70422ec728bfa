using System.Runtime.CompilerServices;

namespace Moonforge.Core;

public static class TypeUtil
{
    private static readonly Dictionary<Type, object?> m_defaultValues = [];

    /// <summary>What a field of a type holds when nobody has set it.</summary>
    public static object? GetDefaultValue(Type? type)
    {
        if (type == null)
        {
            Log.Warning("Cannot get default value; type is null.");
            return null;
        }
        if (!m_defaultValues.TryGetValue(type, out var value))
        {
            var hasZero = type.IsValueType && Nullable.GetUnderlyingType(type) == null;
            m_defaultValues[type] = value = hasZero ? RuntimeHelpers.GetUninitializedObject(type) : null;
        }
        return value;
    }
}
