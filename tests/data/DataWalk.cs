using System.Collections;
using System.Reflection;
using Moonforge.Engine.Assets;
using Moonforge.Engine.Scene;

namespace Moonforge.Tests.Data;

/// <summary>Goes through records and components and gathers the names that they hold by the marks on their fields.</summary>
internal sealed class DataWalk
{
    private readonly HashSet<object> _seen = new(ReferenceEqualityComparer.Instance);

    public List<(string Place, NameAttribute Mark, string Name)> Names { get; } = [];

    /// <summary>Whatever of a class the data holds, for names that mean one of them.</summary>
    public IEnumerable<object> All(Type type) => _seen.Where(type.IsInstanceOfType);

    public void Visit(string place, object? value)
    {
        if (value is null or string || value.GetType().IsValueType || !_seen.Add(value))
            return;
        if (value is IDictionary map)
        {
            foreach (DictionaryEntry entry in map)
                Visit($"{place}[{entry.Key}]", entry.Value);
        }
        else if (value is IEnumerable list)
        {
            var index = 0;
            foreach (var item in list)
                Visit($"{place}[{index++}]", item);
        }
        else
        {
            VisitFields(place, value);
        }
    }

    private void VisitFields(string place, object record)
    {
        const BindingFlags all = BindingFlags.Instance | BindingFlags.Public;
        foreach (var field in record.GetType().GetFields(all))
            VisitField($"{place}.{field.Name}", field, field.GetValue(record));
        foreach (var property in record.GetType().GetProperties(all))
        {
            // What can't be set is worked out, not data.
            if (property is { CanRead: true, SetMethod.IsPublic: true } && property.GetIndexParameters().Length == 0)
                VisitField($"{place}.{property.Name}", property, property.GetValue(record));
        }
    }

    private void VisitField(string place, MemberInfo field, object? value)
    {
        foreach (var mark in field.GetCustomAttributes<NameAttribute>())
        {
            foreach (var name in TextsIn(value))
                Names.Add((place, mark, mark.Prefix + name));
        }
        if (value is not (SceneObject or Component))
            Visit(place, value);
    }

    private static IEnumerable<string> TextsIn(object? value) => value switch
    {
        string text => text == "" ? [] : [text],
        IDictionary map => map.Keys.OfType<string>(),
        IEnumerable list => list.OfType<string>(),
        _ => [],
    };
}
