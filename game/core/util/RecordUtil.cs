using System.Reflection;

namespace Moonforge.Core;

/// <summary>Fills records from another one that holds what many have in common.</summary>
public static class RecordUtil
{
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
