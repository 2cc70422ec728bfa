using Newtonsoft.Json.Linq;
using Pivora;

namespace Moonforge.Platform;

/// <summary>What the publisher is told of the game, and the values that it keeps for it.</summary>
public sealed partial class PivoraManager
{
    /// <summary>What the attribution service calls a player's first purchase with money, and so on; null where nobody asks for it.</summary>
    public string? adjustFirstIAP => GetAttributionName("firstIAPEventToken");

    public string? adjustFirstOfferwall => GetAttributionName("firstOfferwallEventToken");

    public string? adjustOfferwall => GetAttributionName("offerwall");

    public string? adjustRewardVideo => GetAttributionName("rewardvideo");

    public string? adjustWatched5Ads => GetAttributionName("watched5AdsEventToken");

    /// <summary>None where another analytics service has the values.</summary>
    private AndroidAnalytics? remoteResources =>
        string.IsNullOrEmpty(m_environment?["deltaDNA"]?["environmentKey"]?.Value<string>()) ? platform?.analytics : null;

    public void SetPushToken(string token) => platform?.analytics.SetPushToken(token);

    public void AddAnalyticsEvent(string collection, IReadOnlyDictionary<string, object?>? data)
    {
        if (initialized)
            platform?.analytics.AddEvent(collection, data);
    }

    /// <summary>What the attribution service calls an event of the game; null when it doesn't want to know.</summary>
    public string? GetCPETokenForEvent(string eventName) => m_environment?["adjust"]?["cpe"]?[eventName]?.Value<string>();

    public void SubmitStat(string name, long value)
    {
        if (initialized)
            platform?.SubmitStat(name, value);
    }

    public void SetUserProp(string? propName, object? propValue)
    {
        if (!string.IsNullOrEmpty(propName) && propValue != null)
            platform?.analytics.GameUserUpdate(new() { [propName] = propValue.ToString() });
    }

    /// <summary>A value that the platform keeps for the game.</summary>
    public string? GetResourceAsString(string resourceId, string attributeId, string? defValue) =>
        remoteResources is { } resources ? resources.GetResourceAsString(resourceId, attributeId, defValue) : defValue;

    public int GetResourceAsInt(string resourceId, string attributeId, int defValue) =>
        remoteResources?.GetResourceAsInt(resourceId, attributeId, defValue) ?? defValue;

    private string? GetAttributionName(string key) =>
        m_environment?["adjust"]?[key]?.Value<string>() is { } token ? "adjust." + token : null;
}
