using System.Reflection;

namespace Moonforge.Core;

/// <summary>Finds records of a kind in a list, and fills one from another that holds what many have in common.</summary>
public static class RecordUtil
{
    /// <summary>The records of a kind in list order; null when there is none.</summary>
    public static List<T>? FindAll<T>(IReadOnlyList<object?>? records)
        where T : class
    {
        var found = records?.OfType<T>().ToList();
        return found is { Count: > 0 } ? found : null;
    }

    /// <summary>The one record of a kind. Of several it is the first, with a warning.</summary>
    public static T? Find<T>(IReadOnlyList<object?>? records)
        where T : class
    {
        var found = FindAll<T>(records);
        if (found is { Count: > 1 })
            Log.Warning($"Multiple instances of {typeof(T).Name} detected; the first instance was considered.");
        return found?[0];
    }

    /// <summary>
    /// Gives each public field that <paramref name="type"/> has and that nobody has set the value of the other record, the
    /// same object where it is one. Whether anything was taken.
    /// </summary>
    public static bool FillUnset(object record, object other, Type type, string exceptField)
    {
        var filled = false;
        foreach (var field in type.GetFields(BindingFlags.Public | BindingFlags.Instance))
        {
            if (field.Name == exceptField || !field.DeclaringType!.IsInstanceOfType(other))
                continue;
            var zero = TypeUtil.GetDefaultValue(field.FieldType);
            var value = field.GetValue(other);
            if (Equals(value, zero) || !Equals(field.GetValue(record), zero))
                continue;
            field.SetValue(record, value);
            filled = true;
        }
        return filled;
    }
}
