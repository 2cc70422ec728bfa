using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Rules;
using Moonforge.Trophies;

namespace Moonforge.LiveOps;

/// <summary>One run of an event, between two dates.</summary>
public class UserEventScheduleConfig : ICellData
{
    /// <summary>The player's state of the run is stored under it.</summary>
    public string? name;

    [NameOf<UserEventTemplateConfig>]
    public string? templateName;

    /// <summary>Each run of an event has a leaderboard of its own.</summary>
    public int progressionLeaderboardIndex;

    /// <summary>The run is open while they are met. Two of them give its dates.</summary>
    public List<IPrerequisite>? prereqs;

    /// <summary>What comes home at the end, and how much for each that was left.</summary>
    [NameOf<ResourceConfig>]
    public Dictionary<string, float>? resourceConversionRates;

    /// <summary>Seconds before the start from which on the run may be talked of; 0 always.</summary>
    public int previewTime;

    private int? m_startTimestamp;
    private int? m_endTimestamp;

    public string? GetId() => name;

    public int GetStartTimestamp() =>
        m_startTimestamp ??= PrerequisiteHelper.GetPrerequisite<StartPrerequisite>(prereqs)?.GetTimestamp() ?? 0;

    public int GetEndTimestamp() =>
        m_endTimestamp ??= PrerequisiteHelper.GetPrerequisite<EndPrerequisite>(prereqs)?.GetTimestamp() ?? 0;

    /// <summary>Below 0 once it has started.</summary>
    public int GetTimeLeftToStart() => GetStartTimestamp() - TimeManager.instance.GetServerTime();

    public int GetTimeLeftToEnd() => GetEndTimestamp() - TimeManager.instance.GetServerTime();

    public int GetTimeSinceEnded() => -GetTimeLeftToEnd();

    public bool CanPreview() => previewTime < 1 || previewTime >= GetTimeLeftToStart();

    public ProgressionLeaderboardConfig? GetProgressionLeaderboardConfig() =>
        UserEventManager.instance.GetTemplateConfig(templateName)?.GetProgressionLeaderboardConfig();

    public string GetProgressionLeaderboardName() => GetProgressionLeaderboardConfig() is { } leaderboard
        ? FormattableString.Invariant($"{leaderboard.leaderboardName}{progressionLeaderboardIndex}")
        : "";

    public string GetProgressionLeaderboardScoreType() => GetProgressionLeaderboardConfig()?.scoreType ?? "";
}
