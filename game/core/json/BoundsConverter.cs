using System.Numerics;
using Moonforge.Engine.Values;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Moonforge.Core;

/// <summary>Writes a box as its middle and half its size.</summary>
internal sealed class BoundsConverter : JsonConverter<Bounds>
{
    public override void WriteJson(JsonWriter writer, Bounds value, JsonSerializer serializer)
    {
        writer.WriteStartObject();
        writer.WritePropertyName("center");
        serializer.Serialize(writer, value.Center);
        writer.WritePropertyName("extents");
        serializer.Serialize(writer, value.Extents);
        writer.WriteEndObject();
    }

    public override Bounds ReadJson(
        JsonReader reader, Type objectType, Bounds existingValue, bool hasExistingValue, JsonSerializer serializer)
    {
        var tokens = JObject.Load(reader);
        return new Bounds(Part("center"), Part("extents"));

        Vector3 Part(string name) =>
            tokens.GetValue(name, StringComparison.OrdinalIgnoreCase)?.ToObject<Vector3>(serializer) ?? Vector3.Zero;
    }
}
