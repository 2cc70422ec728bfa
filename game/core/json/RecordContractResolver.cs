using System.Collections;
using System.Numerics;
using System.Reflection;
using Moonforge.Engine.Values;
using Newtonsoft.Json;
using Newtonsoft.Json.Converters;
using Newtonsoft.Json.Serialization;

namespace Moonforge.Core;

/// <summary>
/// Gives the engine's values and enumerations their shapes, and leaves zeros out where reading them back gives
/// zero all the same: where a new record holds zero too. What a constructor set to something else is written, so that it
/// isn't lost.
/// </summary>
internal sealed class RecordContractResolver : DefaultContractResolver
{
    // In the serializer's settings they would be asked again for every single value that is written.
    private static readonly JsonConverter[] s_converters =
    [
        new BoundsConverter(),
        new PartsConverter<Color>(["r", "g", "b", "a"], c => [c.R, c.G, c.B, c.A], p => new(p[0], p[1], p[2], p[3])),
        new PartsConverter<Color32>(
            ["r", "g", "b", "a"], c => [c.R, c.G, c.B, c.A], p => new((byte)p[0], (byte)p[1], (byte)p[2], (byte)p[3]), isWhole: true),
        new PartsConverter<Rect>(["x", "y", "width", "height"], r => [r.X, r.Y, r.Width, r.Height], p => new(p[0], p[1], p[2], p[3])),
        new StringEnumConverter(),
        new PartsConverter<Vector2>(["x", "y"], v => [v.X, v.Y], p => new(p[0], p[1])),
        new PartsConverter<Vector3>(["x", "y", "z"], v => [v.X, v.Y, v.Z], p => new(p[0], p[1], p[2])),
        new PartsConverter<Vector4>(["w", "x", "y", "z"], v => [v.W, v.X, v.Y, v.Z], p => new(p[1], p[2], p[3], p[0])),
    ];

    protected override JsonConverter? ResolveContractConverter(Type objectType) =>
        Array.Find(s_converters, converter => converter.CanConvert(objectType)) ?? base.ResolveContractConverter(objectType);

    /// <summary>Most records are read once, which isn't worth the code that would be made for each of their members.</summary>
    protected override IValueProvider CreateMemberValueProvider(MemberInfo member) => new ReflectionValueProvider(member);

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
