using Newtonsoft.Json;

namespace Moonforge.Core;

/// <summary>Reads and writes the game's records as JSON.</summary>
public static class JsonUtil
{
    public static T? DeserializeObject<T>(string? text)
        where T : class =>
        string.IsNullOrEmpty(text) ? null : JsonConvert.DeserializeObject<T>(text);

    public static object? DeserializeObject(Type type, string? text) =>
        string.IsNullOrEmpty(text) ? null : JsonConvert.DeserializeObject(text, type);

    public static string SerializeObject(object? value, Formatting formatting = Formatting.None) =>
        JsonConvert.SerializeObject(value, formatting);
}
