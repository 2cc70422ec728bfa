using System.Globalization;
using System.Text.RegularExpressions;
using Newtonsoft.Json;

namespace Moonforge.Core;

/// <summary>
/// The one way in which records become JSON and back: members by their names, nothing and zeros left out, enumerations
/// by name, and "$type" where a value's class differs from the declared one.
/// </summary>
public static partial class JsonUtil
{
    /// <summary>Stands behind the class name in every tag that is written.</summary>
    internal const string MODULE = "Moonforge";

    private const string ASSEMBLY_SUFFIX = ", " + MODULE;

    private static readonly JsonSerializerSettings s_settings = new()
    {
        Culture = CultureInfo.InvariantCulture,
        ContractResolver = new RecordContractResolver(),
        SerializationBinder = new RecordBinder(),
        NullValueHandling = NullValueHandling.Ignore,
        ReferenceLoopHandling = ReferenceLoopHandling.Ignore,
        TypeNameHandling = TypeNameHandling.Auto,
        DateParseHandling = DateParseHandling.None,
        CheckAdditionalContent = true,
    };

    private static readonly JsonSerializer s_serializer = CreateSerializer();

    public static T? DeserializeObject<T>(string? text, string? source = null)
        where T : class =>
        DeserializeObject(typeof(T), text, source) as T;

    /// <summary>
    /// The record of a text; none for an empty text, and for one that can't be read, with an error that names the source.
    /// </summary>
    public static object? DeserializeObject(Type? type, string? text, string? source = null)
    {
        if (type == null)
        {
            Log.Warning("Cannot deserialize; type is null.");
            return null;
        }
        return string.IsNullOrEmpty(text) ? null : Read(type, text, s_serializer, source);
    }

    /// <summary>
    /// Reads a saved state. A record class that the game doesn't have, or not in that place, costs only the entry that
    /// names it. Whether anything was lost is told, so that the text can be kept.
    /// </summary>
    public static T? DeserializeSavedState<T>(string? text, out bool isComplete)
        where T : class
    {
        var complete = true;
        isComplete = true;
        if (string.IsNullOrEmpty(text))
            return null;
        var serializer = CreateSerializer();
        serializer.Error += (_, failure) =>
        {
            if (failure.ErrorContext.Error is not JsonSerializationException { Path: { } path } error || !path.EndsWith("$type"))
                return;
            Log.Error($"Dropped an entry of the saved state at {path}: {error.GetBaseException().Message}");
            failure.ErrorContext.Handled = true;
            complete = false;
        };
        var state = Read(typeof(T), text, serializer) as T;
        isComplete = complete && state != null;
        return state;
    }

    public static string SerializeObject(object? value, Formatting formatting = Formatting.None)
    {
        using var text = new StringWriter(CultureInfo.InvariantCulture);
        using var writer = new JsonTextWriter(text) { Formatting = formatting };
        s_serializer.Serialize(writer, value);
        return text.ToString();
    }

    public static string SerializeObjectIndented(object? value) => SerializeObject(value, Formatting.Indented);

    /// <summary>For developers to read and edit: tabs, and bare class names.</summary>
    public static string SerializeObjectNoPacking(object? value) =>
        StripAssemblySuffixes(SerializeObjectIndented(value).Replace("  ", "\t"));

    /// <summary>The same with each innermost object on one line.</summary>
    public static string SerializeAndPackObject(object? value) => PackObjects(SerializeObjectNoPacking(value));

    public static string InjectAssemblySuffixes(string text) =>
        TypeWithoutAssembly().Replace(text, match => match.Value[..^1] + ASSEMBLY_SUFFIX + "\"");

    public static string StripAssemblySuffixes(string text) => text.Replace(ASSEMBLY_SUFFIX, "");

    public static string PackObjects(string text) =>
        InnermostObject().Replace(text, match => LineBreak().Replace(match.Value, " ").Replace("\t", ""));

    /// <summary>For readers that are stricter, or less so.</summary>
    internal static JsonSerializer CreateSerializer() => JsonSerializer.Create(s_settings);

    private static object? Read(Type type, string text, JsonSerializer serializer, string? source = null)
    {
        try
        {
            using var reader = new JsonTextReader(new StringReader(text));
            return serializer.Deserialize(reader, type);
        }
        catch (Exception failure)
        {
            Log.Error($"Failed to deserialize {type.Name}! {(source == null ? "" : source + ": ")}{failure.Message}");
            return null;
        }
    }

    [GeneratedRegex("""
        "\$type"\s*:\s*"\w+"
        """)]
    private static partial Regex TypeWithoutAssembly();

    [GeneratedRegex(@"\{[^{}\[\]]*\}")]
    private static partial Regex InnermostObject();

    [GeneratedRegex(@"\r?\n")]
    private static partial Regex LineBreak();
}
