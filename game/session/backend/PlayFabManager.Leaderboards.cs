using System.Globalization;
using Moonforge.Core;
using Moonforge.Trophies;
using Newtonsoft.Json.Linq;

namespace Moonforge.Session;

/// <summary>Scores and leaderboards: the service's own, or the short ones that scripts keep.</summary>
public sealed partial class PlayFabManager
{
    private readonly RequestState m_getLeaderboard;
    private readonly RequestState m_getLeaderboardAroundPlayer;
    private readonly RequestState m_updatePlayerStatistics;

    /// <summary>The request that is under way, or none; so for the next two.</summary>
    public RequestState? getLeaderboardPendingRequest => m_getLeaderboard.isPending ? m_getLeaderboard : null;

    public RequestState? getLeaderboardAroundPlayerPendingRequest =>
        m_getLeaderboardAroundPlayer.isPending ? m_getLeaderboardAroundPlayer : null;

    public RequestState? updatePlayerStatisticsPendingRequest =>
        m_updatePlayerStatistics.isPending ? m_updatePlayerStatistics : null;

    public PlayFabError? getLeaderboardError => m_getLeaderboard.error;

    public PlayFabError? getLeaderboardAroundPlayerError => m_getLeaderboardAroundPlayer.error;

    public PlayFabError? updatePlayerStatisticsError => m_updatePlayerStatistics.error;

    /// <summary>Reads a part of a leaderboard. A failure shows in the error alone; the callback is for results.</summary>
    public IEnumerator<Wait> GetLeaderboard(
        string statisticName, int startPosition, int maxResults, Action<string, CloudScriptGetLeaderboardResult>? successCallback) =>
        ReadLeaderboard(
            m_getLeaderboard, "Get leaderboard request is already pending for statistic ", statisticName,
            backend => backend.GetLeaderboard(statisticName, startPosition, maxResults), successCallback);

    public IEnumerator<Wait> GetLeaderboardAroundPlayer(
        string statisticName, int maxResults, Action<string, CloudScriptGetLeaderboardResult>? successCallback) =>
        ReadLeaderboard(
            m_getLeaderboardAroundPlayer, "Get leaderboard around player request is already pending for statistic ", statisticName,
            backend => backend.GetLeaderboardAroundPlayer(statisticName, maxResults), successCallback);

    public IEnumerator<Wait> UpdatePlayerStatistics(IReadOnlyList<BaseStatisticUpdate> statisticUpdates, Action? successCallback) =>
        LeaderboardManager.instance.UseShortLeaderboard()
            ? Send(m_updatePlayerStatistics, _ => RunScript<JObject>("updatePlayerStatistics", new Dictionary<string, object>
            {
                ["statistics"] = statisticUpdates.Select(update => new Dictionary<string, object>
                {
                    ["StatisticName"] = update.StatisticName,
                    ["Value"] = update.DoubleValue,
                    ["AggregationMethod"] = LeaderboardManager.instance.GetLeaderboardAggregationMethod().ToString(),
                }).ToList(),
            }, result => result ?? []), _ => successCallback?.Invoke())
            : Send(
                m_updatePlayerStatistics,
                backend => backend.UpdatePlayerStatistics(GetLatestValues(statisticUpdates)),
                _ => successCallback?.Invoke());

    /// <summary>Reads a script's leaderboard: "id|name" and score in turn, or "-1" for an empty one; null when it is neither.</summary>
    internal static List<CloudScriptLeaderboardEntry>? ParseCloudScriptLeaderboardData(JToken? value)
    {
        if (value is not JArray pairs || pairs.Count % 2 != 0)
            return value?.ToString() == "-1" ? [] : null;
        var entries = new List<CloudScriptLeaderboardEntry>();
        for (var i = 0; i < pairs.Count; i += 2)
        {
            var member = pairs[i].ToString().Split('|');
            double.TryParse(pairs[i + 1].ToString(), NumberStyles.Float, CultureInfo.InvariantCulture, out var score);
            entries.Add(new CloudScriptLeaderboardEntry
            {
                PlayFabId = member[0],
                DisplayName = member.Length > 1 ? member[1] : "",
                Position = i / 2,
                StatValue = score,
            });
        }
        return entries;
    }

    /// <summary>A score that failed to go out is followed by newer ones of its name.</summary>
    private static Dictionary<string, int> GetLatestValues(IReadOnlyList<BaseStatisticUpdate> updates) =>
        updates.GroupBy(update => update.StatisticName).ToDictionary(scores => scores.Key, scores => scores.Last().Value);

    private IEnumerator<Wait> ReadLeaderboard(
        RequestState request, string pendingMessage, string statisticName,
        Func<IPlayFabClient, BackendCall<List<CloudScriptLeaderboardEntry>>> send,
        Action<string, CloudScriptGetLeaderboardResult>? successCallback)
    {
        if (!request.isPending)
            request.pendingMessage = pendingMessage + statisticName;
        if (!LeaderboardManager.instance.UseShortLeaderboardForStatistic(statisticName))
        {
            return Send(request, send, entries =>
                successCallback?.Invoke(statisticName, new CloudScriptGetLeaderboardResult { Leaderboard = entries }));
        }
        var parameters = new Dictionary<string, object>
        {
            ["leaderboardName"] = statisticName,
            ["readOnly"] = GameManager.instance.gameMode != GameMode.UserEvent,
        };
        return Send(
            request,
            _ => RunScript<CloudScriptGetLeaderboardResult>("getLeaderboard", parameters, result =>
                new CloudScriptGetLeaderboardResult { Leaderboard = ParseCloudScriptLeaderboardData(result?["value"]) }),
            result => successCallback?.Invoke(statisticName, result));
    }
}
