using System.Collections;
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Moonforge.Core;

/// <summary>
/// Leaves zeros out where reading them back gives zero all the same: where a new record holds zero too. What a
/// constructor set to something else is written, so that it isn't lost.
/// </summary>
internal sealed class RecordContractResolver : DefaultContractResolver
{
    protected override IList<JsonProperty> CreateProperties(Type type, MemberSerialization memberSerialization)
    {
        var properties = base.CreateProperties(type, memberSerialization);
        var newRecord = type.GetConstructor(Type.EmptyTypes) == null || type.IsAbstract ? null : Activator.CreateInstance(type);
        foreach (var property in properties)
        {
            var initialValue = newRecord == null ? null : property.ValueProvider!.GetValue(newRecord);
            if (property.PropertyType!.IsValueType)
                OmitZeros(property, initialValue);
            else if (initialValue is IList { Count: > 0, IsFixedSize: false })
                property.Converter = new AppendingListConverter();
        }
        return properties;
    }

    private static void OmitZeros(JsonProperty property, object? initialValue)
    {
        var zero = TypeUtil.GetDefaultValue(property.PropertyType);
        if (initialValue != null && !initialValue.Equals(zero))
            return;
        var values = property.ValueProvider!;
        property.ShouldSerialize = record => !Equals(values.GetValue(record), zero);
    }
}
