using Moonforge.Core;
using Moonforge.Rules;

namespace Moonforge.LiveOps;

/// <summary>Which run is open, which comes next, and which was the last.</summary>
public sealed partial class UserEventManager
{
    public bool IsEventEligible(UserEventScheduleConfig? schedule) => schedule != null
        && templateConfigsByName.ContainsKey(schedule.templateName ?? "")
        && PrerequisiteHelper.CheckPrerequisites(schedule.prereqs);

    /// <summary>The run that is open to the player, if there is one.</summary>
    public UserEventScheduleConfig? GetEligibleScheduleConfig() =>
        IsReady() ? scheduleConfigsByName.Values.FirstOrDefault(IsEventEligible) : null;

    public string? GetEligibleScheduleName() => GetEligibleScheduleConfig()?.name;

    public UserEventTemplateConfig? GetEligibleTemplateConfig() => GetTemplateOf(GetEligibleScheduleConfig());

    public bool HasEligibleEvent() => GetEligibleScheduleConfig() != null;

    /// <summary>The run that begins soonest, of those that may be talked of.</summary>
    public UserEventScheduleConfig? GetNextEventScheduledToStart() =>
        FindNearest(schedule => schedule.CanPreview() ? schedule.GetTimeLeftToStart() : 0);

    public UserEventTemplateConfig? GetUpcomingEventTemplateConfig() => GetTemplateOf(GetNextEventScheduledToStart());

    public bool HasUpcomingEvent() => GetNextEventScheduledToStart() != null;

    public UserEventScheduleConfig? GetNextEventScheduledToEnd() => FindNearest(schedule => schedule.GetTimeLeftToEnd());

    /// <summary>The run that ended last.</summary>
    public UserEventScheduleConfig? GetLastExpiredScheduleConfig() => FindNearest(schedule => schedule.GetTimeSinceEnded());

    public List<UserEventScheduleConfig> GetExpiredScheduleConfigs() =>
        [.. scheduleConfigsByName.Values.Where(schedule => schedule.GetTimeSinceEnded() > 0)];

    /// <summary>The key with "_" and the name of the event that is played behind it, if one is.</summary>
    public string TryAppendActiveEventTemplateName(string key) =>
        GameManager.instance.gameMode == GameMode.UserEvent ? Append(key, activatedTemplate) : key;

    /// <summary>The key with "_" and the name of the running, next or last event behind it, if there is one.</summary>
    public string TryAppendEligibleEventTemplateName(string key) => Append(
        key, GetTemplateOf(GetEligibleScheduleConfig() ?? GetNextEventScheduledToStart() ?? GetLastExpiredScheduleConfig()));

    private static string Append(string key, UserEventTemplateConfig? template) =>
        string.IsNullOrEmpty(template?.name) ? key : $"{key}_{template.name}";

    private UserEventTemplateConfig? GetTemplateOf(UserEventScheduleConfig? schedule) =>
        schedule == null ? null : GetTemplateConfig(schedule.templateName);

    /// <summary>The run with the fewest seconds, of those that have any; the first of the file among equals.</summary>
    private UserEventScheduleConfig? FindNearest(Func<UserEventScheduleConfig, int> getSeconds) =>
        IsReady() ? scheduleConfigsByName.Values.Where(schedule => getSeconds(schedule) > 0).MinBy(getSeconds) : null;
}
