using Moonforge.Core;
using Moonforge.Rules;
using Moonforge.Trophies;

namespace Moonforge.LiveOps;

/// <summary>One run of an event, between two dates.</summary>
public class UserEventScheduleConfig : ICellData
{
    public string? name;

    public string? templateName;

    /// <summary>Each run of an event has a leaderboard of its own.</summary>
    public int progressionLeaderboardIndex;

    /// <summary>The run is open while they are met. Two of them give its dates.</summary>
    public List<IPrerequisite>? prereqs;

    public string? GetId() => name;

    public int GetStartTimestamp() => prereqs?.OfType<StartPrerequisite>().FirstOrDefault()?.GetTimestamp() ?? 0;

    public int GetEndTimestamp() => prereqs?.OfType<EndPrerequisite>().FirstOrDefault()?.GetTimestamp() ?? 0;

    public int GetTimeLeftToEnd() => GetEndTimestamp() - TimeManager.instance.GetServerTime();

    public ProgressionLeaderboardConfig? GetProgressionLeaderboardConfig() =>
        UserEventManager.instance.GetTemplateConfig(templateName)?.GetProgressionLeaderboardConfig();

    public string GetProgressionLeaderboardName() => GetProgressionLeaderboardConfig() is { } leaderboard
        ? FormattableString.Invariant($"{leaderboard.leaderboardName}{progressionLeaderboardIndex}")
        : "";

    public string GetProgressionLeaderboardScoreType() => GetProgressionLeaderboardConfig()?.scoreType ?? "";
}
