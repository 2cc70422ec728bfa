using System.Collections;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Moonforge.Core;

/// <summary>Reads a list that the record's constructor has filled: adds what it doesn't hold yet.</summary>
internal sealed class AppendingListConverter : JsonConverter
{
    public override bool CanWrite => false;

    public override bool CanConvert(Type objectType) => typeof(IList).IsAssignableFrom(objectType);

    public override object? ReadJson(JsonReader reader, Type objectType, object? existingValue, JsonSerializer serializer)
    {
        if (reader.TokenType == JsonToken.Null)
            return existingValue;
        var list = (IList)existingValue!;
        var held = list.Cast<object?>().Select(item => ToToken(item, serializer)).ToList();
        foreach (var item in (IList)serializer.Deserialize(reader, objectType)!)
        {
            var token = ToToken(item, serializer);
            if (!held.Exists(other => JToken.DeepEquals(other, token)))
                list.Add(item);
        }
        return list;
    }

    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) => throw new NotSupportedException();

    private static JToken ToToken(object? item, JsonSerializer serializer) =>
        item == null ? JValue.CreateNull() : JToken.FromObject(item, serializer);
}
