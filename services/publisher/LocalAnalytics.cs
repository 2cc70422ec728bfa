using System.Globalization;
using Moonforge.Platform;
using Newtonsoft.Json.Linq;

namespace Moonforge.Services;

/// <summary>
/// Writes down what the publisher would be told, for people to read. What is told of the player with every event only
/// stands there when it has changed.
/// </summary>
internal sealed class LocalAnalytics(
    ServiceLog log, IReadOnlyDictionary<(string ResourceId, string AttributeId), string> resources) : INativeObject
{
    private JObject _player = [];

    public object? Call(string method, params object?[] arguments)
    {
        switch (method)
        {
            case "PivoraAPIAnalyticsAddEvent":
                log.Write("event", Describe(((string)arguments[0]!).Replace('_', ' '), (string?)arguments[1]));
                break;
            case "PivoraAPIAnalyticsUpdateCommonProps":
                WritePlayer(JObject.Parse((string)arguments[0]!));
                break;
            case "PivoraAPIAnalyticsGameUserUpdate":
                log.Write("player", Describe(null, (string)arguments[0]!));
                break;
            case "PivoraAPIAnalyticsStartPurchase":
                log.Write("purchase", Describe($"{arguments[0]} begins", (string)arguments[2]!));
                break;
            case "PivoraAPIAnalyticsFinishPurchase":
                log.Write("purchase", Describe($"{arguments[1]} {arguments[0]}".Trim(), (string)arguments[2]!));
                break;
            case "PivoraAPIAnalyticsGetResourceAsString":
                return resources.GetValueOrDefault(((string)arguments[0]!, (string)arguments[1]!)) ?? arguments[2];
        }
        return null;
    }

    private void WritePlayer(JObject player)
    {
        var changes = new JObject(player.Properties().Where(property => !JToken.DeepEquals(property.Value, _player[property.Name])));
        _player = player;
        if (changes.HasValues)
            log.Write("player", Describe(null, changes));
    }

    private static string Describe(string? subject, string? fields) => Describe(subject, fields == null ? [] : JObject.Parse(fields));

    /// <summary>Such as "task completes: task type TaskCollected, task id 03".</summary>
    private static string Describe(string? subject, JObject fields)
    {
        var parts = fields.Properties().Where(field => field.Value.Type != JTokenType.Null)
            .Select(field => string.Create(CultureInfo.InvariantCulture, $"{field.Name.Replace('_', ' ')} {field.Value}"));
        return string.Join(": ", new[] { subject, string.Join(", ", parts) }.Where(text => !string.IsNullOrEmpty(text)));
    }
}
