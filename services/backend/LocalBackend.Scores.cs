using System.Globalization;
using Moonforge.Core;
using Moonforge.Session;
using Moonforge.Trophies;
using Newtonsoft.Json.Linq;

namespace Moonforge.Services;

/// <summary>Scores, the neighbours who compete for them, and the scripts that run at the backend.</summary>
public sealed partial class LocalBackend
{
    private const string RivalMark = "RIVAL_";

    public BackendCall<bool> UpdatePlayerStatistics(IReadOnlyDictionary<string, int> statistics) =>
        Ask(nameof(UpdatePlayerStatistics), account =>
        {
            foreach (var (name, value) in statistics)
                WriteScore(account, name, value, keepMaximum: false);
            return true;
        });

    public BackendCall<List<CloudScriptLeaderboardEntry>> GetLeaderboard(string statisticName, int startPosition, int maxResultsCount) =>
        Ask(nameof(GetLeaderboard), account =>
            ReadLeaderboard(account, statisticName).Skip(startPosition).Take(maxResultsCount).ToList());

    public BackendCall<List<CloudScriptLeaderboardEntry>> GetLeaderboardAroundPlayer(string statisticName, int maxResultsCount) =>
        Ask(nameof(GetLeaderboardAroundPlayer), account =>
        {
            var entries = ReadLeaderboard(account, statisticName);
            var own = Math.Max(0, entries.FindIndex(entry => entry.PlayFabId == account));
            return entries.Skip(Math.Max(0, own - maxResultsCount / 2)).Take(maxResultsCount).ToList();
        });

    public BackendCall<CloudScriptResult> ExecuteCloudScript(string functionName, IReadOnlyDictionary<string, object>? functionParameter)
    {
        var argument = JObject.FromObject(functionParameter ?? new Dictionary<string, object>());
        return Ask(nameof(ExecuteCloudScript), account => functionName switch
        {
            "getServerTime" => new CloudScriptResult(new JObject { ["serverTime"] = TimeUtil.GetDeviceTime() }),
            "getLeaderboard" => new CloudScriptResult(RunGetLeaderboard(account, argument)),
            "updatePlayerStatistics" => new CloudScriptResult(RunUpdateStatistics(account, argument)),
            _ => new CloudScriptResult(null, new PlayFabError(PlayFabErrorCode.Unknown, $"There is no script {functionName}.")),
        });
    }

    private JObject RunGetLeaderboard(string account, JObject argument)
    {
        var entries = ReadLeaderboard(account, argument.Value<string>("leaderboardName") ?? "");
        return new JObject
        {
            ["value"] = new JArray(entries.SelectMany(entry => new[]
            {
                $"{entry.PlayFabId}|{entry.DisplayName}",
                entry.StatValue.ToString("R", CultureInfo.InvariantCulture),
            })),
        };
    }

    private JObject RunUpdateStatistics(string account, JObject argument)
    {
        foreach (var update in argument["statistics"] ?? new JArray())
        {
            WriteScore(
                account, update.Value<string>("StatisticName") ?? "", update.Value<double>("Value"),
                keepMaximum: update.Value<string>("AggregationMethod") == nameof(LeaderboardAggregationMethod.Maximum));
        }
        return [];
    }

    private void WriteScore(string account, string name, double value, bool keepMaximum) => _database.Execute(
        $"""
        INSERT INTO statistics VALUES (@0, @1, @2)
        ON CONFLICT (name, account) DO UPDATE SET value = {(keepMaximum ? "max(value, excluded.value)" : "excluded.value")}
        """,
        name, account, value);

    private List<CloudScriptLeaderboardEntry> ReadLeaderboard(string account, string name)
    {
        AddRivals(account, name);
        var entries = _database.Read(
            """
            SELECT account, value, displayName FROM statistics LEFT JOIN accounts ON accounts.id = account
            WHERE name = @0 ORDER BY value DESC, account
            """,
            row => new CloudScriptLeaderboardEntry
            {
                PlayFabId = row.GetString(0),
                StatValue = row.GetDouble(1),
                DisplayName = row.IsDBNull(2) ? NameOfRival(row.GetString(0)) : row.GetString(2),
            },
            name);
        for (var i = 0; i < entries.Count; i++)
            entries[i].Position = i;
        return entries;
    }

    /// <summary>
    /// Some neighbours have always been there already: a few far ahead, most within reach of the player's first score.
    /// </summary>
    private void AddRivals(string account, string name)
    {
        if (_database.Ask("SELECT 1 FROM statistics WHERE name = @0 AND account LIKE @1 LIMIT 1", name, RivalMark + "%") != null)
            return;
        var own = Convert.ToDouble(_database.Ask("SELECT value FROM statistics WHERE name = @0 AND account = @1", name, account) ?? 0);
        _database.Together(() =>
        {
            for (var i = 0; i < Rivals.Names.Count; i++)
            {
                // From a quarter of the player's score up to fifty times as much.
                var reach = Math.Pow(200, (double)i / (Rivals.Names.Count - 1)) / 4;
                WriteScore(RivalMark + i, name, Math.Max(1, Math.Round(Math.Max(own, 10) * reach)), keepMaximum: false);
            }
        });
    }

    private static string NameOfRival(string account) =>
        account.StartsWith(RivalMark, StringComparison.Ordinal) ? Rivals.Names[int.Parse(account[RivalMark.Length..])] : "";
}
