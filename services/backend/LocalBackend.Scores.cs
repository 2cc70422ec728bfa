using System.Globalization;
using Moonforge.Core;
using Moonforge.LiveOps;
using Moonforge.Session;
using Moonforge.Trophies;
using Newtonsoft.Json.Linq;

namespace Moonforge.Services;

/// <summary>Scores, the neighbours who compete for them, and the scripts that run at the backend.</summary>
public sealed partial class LocalBackend
{
    public BackendCall<bool> UpdatePlayerStatistics(IReadOnlyDictionary<string, int> statistics) =>
        Ask(nameof(UpdatePlayerStatistics), account =>
        {
            foreach (var (name, value) in statistics)
                WriteScore(account, name, value, keepMaximum: false);
            return true;
        });

    public BackendCall<List<CloudScriptLeaderboardEntry>> GetLeaderboard(string statisticName, int startPosition, int maxResultsCount)
    {
        var run = FindRun(statisticName);
        return Ask(nameof(GetLeaderboard), account =>
            ReadLeaderboard(account, statisticName, run).Skip(startPosition).Take(maxResultsCount).ToList());
    }

    public BackendCall<List<CloudScriptLeaderboardEntry>> GetLeaderboardAroundPlayer(string statisticName, int maxResultsCount)
    {
        var run = FindRun(statisticName);
        return Ask(nameof(GetLeaderboardAroundPlayer), account =>
        {
            var entries = ReadLeaderboard(account, statisticName, run);
            var own = Math.Max(0, entries.FindIndex(entry => entry.PlayFabId == account));
            return entries.Skip(Math.Max(0, own - maxResultsCount / 2)).Take(maxResultsCount).ToList();
        });
    }

    public BackendCall<CloudScriptResult> ExecuteCloudScript(string functionName, IReadOnlyDictionary<string, object>? functionParameter)
    {
        var argument = JObject.FromObject(functionParameter ?? new Dictionary<string, object>());
        var run = FindRun(argument.Value<string>("leaderboardName"));
        return Ask(nameof(ExecuteCloudScript), account => functionName switch
        {
            "getServerTime" => new CloudScriptResult(new JObject { ["serverTime"] = TimeUtil.GetDeviceTime() }),
            "getLeaderboard" => new CloudScriptResult(RunGetLeaderboard(account, argument, run)),
            "updatePlayerStatistics" => new CloudScriptResult(RunUpdateStatistics(account, argument)),
            _ => new CloudScriptResult(null, new PlayFabError(PlayFabErrorCode.Unknown, $"There is no script {functionName}.")),
        });
    }

    private JObject RunGetLeaderboard(string account, JObject argument, EventRun? run)
    {
        var entries = ReadLeaderboard(account, argument.Value<string>("leaderboardName") ?? "", run);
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

    /// <summary>Everybody from the top down. Who asks is on the list too, without a score at its end.</summary>
    private List<CloudScriptLeaderboardEntry> ReadLeaderboard(string account, string name, EventRun? run)
    {
        var players = _database.Read(
            """
            SELECT accounts.id, coalesce(value, 0), displayName FROM accounts
            LEFT JOIN statistics ON account = accounts.id AND name = @0 WHERE value IS NOT NULL OR accounts.id = @1
            """,
            row => new CloudScriptLeaderboardEntry
            {
                PlayFabId = row.GetString(0),
                StatValue = row.GetDouble(1),
                DisplayName = row.IsDBNull(2) ? "" : row.GetString(2),
            },
            name, account);
        var entries = players
            .Concat(run == null ? Rivals.GetEntries(GetDaysSinceOpening(name)) : Rivals.GetEntries(run, TimeUtil.GetDeviceTime()))
            .OrderByDescending(entry => entry.StatValue).ThenBy(entry => entry.PlayFabId, StringComparer.Ordinal).ToList();
        for (var i = 0; i < entries.Count; i++)
            entries[i].Position = i;
        return entries;
    }

    /// <summary>The run of an event that a leaderboard belongs to. The calendar is the game's, so nobody asks in the background.</summary>
    private static EventRun? FindRun(string? leaderboardName) =>
        UserEventManager.instance.scheduleConfigsByName.Values
            .Where(schedule => schedule.GetProgressionLeaderboardName() == leaderboardName)
            .Select(schedule => new EventRun(schedule.GetStartTimestamp(), schedule.GetEndTimestamp())).FirstOrDefault();

    /// <summary>A leaderboard opens when somebody first looks at it.</summary>
    private double GetDaysSinceOpening(string name)
    {
        var now = TimeUtil.GetDeviceTime();
        _database.Execute("INSERT OR IGNORE INTO leaderboards VALUES (@0, @1)", name, now);
        var opened = Convert.ToInt64(_database.Ask("SELECT opened FROM leaderboards WHERE name = @0", name));
        return Math.Max(0, now - opened) / (double)TimeUtil.SECONDS_PER_DAY;
    }
}
