using System.Collections;
using System.Reflection;
using Moonforge.Core;
using Moonforge.Engine.Assets;
using Moonforge.Engine.Scene;

namespace Moonforge.Tests.Data;

/// <summary>Goes through records and components and gathers the names that they hold by the marks on their fields.</summary>
internal sealed class DataWalk
{
    private readonly Dictionary<object, string> _places = new(ReferenceEqualityComparer.Instance);

    public List<(string Place, NameAttribute Mark, string Name)> Names { get; } = [];

    /// <summary>What others call a record.</summary>
    public static string? NameOf(object? record) =>
        record?.GetType().GetField("name")?.GetValue(record) as string ?? (record as ICellData)?.GetId();

    /// <summary>Whatever of a class the data holds, for names that mean one of them.</summary>
    public IEnumerable<object> All(Type type) => _places.Keys.Where(type.IsInstanceOfType);

    public IEnumerable<(string Place, T Record)> All<T>() =>
        _places.Where(entry => entry.Key is T).Select(entry => (entry.Value, (T)entry.Key));

    public void Visit(string place, object? value)
    {
        if (value is null or string || value.GetType().IsValueType || !_places.TryAdd(value, place))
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
            {
                Visit($"{place}[{NameOf(item) ?? index.ToString()}]", item);
                index++;
            }
        }
        else
        {
            VisitFields(place, value);
        }
    }

    private void VisitFields(string place, object record)
    {
        const BindingFlags all = BindingFlags.Instance | BindingFlags.Public;
        Note(place, record.GetType(), NameOf(record));
        foreach (var method in record.GetType().GetMethods(all).Where(method => method.IsDefined(typeof(NameAttribute))))
            Note($"{place}.{method.Name}", method, method.Invoke(record, null));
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
        Note(place, field, value);
        if (value is not (SceneObject or Component))
            Visit(place, value);
    }

    private void Note(string place, MemberInfo marked, object? value)
    {
        foreach (var mark in marked.GetCustomAttributes<NameAttribute>())
            Names.AddRange(TextsIn(value).Select(name => (place, mark, mark.Complete(name))));
    }

    private static IEnumerable<string> TextsIn(object? value) => value switch
    {
        null or "" => [],
        string text => [text],
        IDictionary map => map.Keys as IEnumerable<string> ?? TextsIn(map.Values),
        IEnumerable list => list.Cast<object?>().SelectMany(TextsIn),
        _ => TextsIn(NameOf(value)),
    };
}
