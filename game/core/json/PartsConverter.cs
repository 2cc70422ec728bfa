/*
 * The shape is given by the caller: split yields the parts in the order of names, and join takes
 * them back in that same order. Both directions walk names by index, so split has to return at
 * least as many parts as there are names.
 */
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Moonforge.Core;

/// <summary>Writes an engine value as an object of named numbers, and reads it back; parts left out stay as they were.</summary>
internal sealed class PartsConverter<T>(string[] names, Func<T, float[]> split, Func<float[], T> join, bool isWhole = false)
    : JsonConverter<T>
    where T : struct
{
    public override void WriteJson(JsonWriter writer, T value, JsonSerializer serializer)
    {
        var parts = split(value);
        writer.WriteStartObject();
        for (var i = 0; i < names.Length; i++)
        {
            writer.WritePropertyName(names[i]);
            if (isWhole)
                writer.WriteValue((int)parts[i]);
            else
                writer.WriteValue(parts[i]);
        }
        writer.WriteEndObject();
    }

    public override T ReadJson(JsonReader reader, Type objectType, T existingValue, bool hasExistingValue, JsonSerializer serializer)
    {
        // Starting from the present value keeps what the object doesn't mention: {"y": 5} read
        // over (1, 2) gives (1, 5).
        var parts = split(existingValue);
        if (reader.TokenType == JsonToken.Null)
            return existingValue;
        var tokens = JObject.Load(reader);
        for (var i = 0; i < names.Length; i++)
            parts[i] = tokens.GetValue(names[i], StringComparison.OrdinalIgnoreCase)?.Value<float>() ?? parts[i];
        return join(parts);
    }
}
