using Moonforge.Economy;
using Moonforge.Rules;

namespace Moonforge.LiveOps;

/// <summary>The goals of an event and what they pay, for a look at them from outside.</summary>
public sealed partial class UserEventManager
{
    public List<UserEventTrophyConfig>? GetEventTrophyConfigs(string? templateName) =>
        GetTemplateConfig(templateName)?.GetTrophiesConfig()?.GetTrophyConfigs().OfType<UserEventTrophyConfig>()
            .Where(trophy => PrerequisiteHelper.CheckPrerequisites(trophy.prereqs)).ToList();

    /// <summary>Goal by goal, the highest tier first.</summary>
    public List<IReward>? GetEventRewards(string? templateName) => GetEventTrophyConfigs(templateName)?
        .SelectMany(trophy => Enumerable.Range(1, trophy.GetMaxTier()).Reverse().SelectMany(tier => trophy.GetRewards(tier) ?? []))
        .ToList();

    public List<IReward>? GetEligibleEventRewards() => GetRewardsOf(GetEligibleScheduleConfig());

    public List<IReward>? GetUpcomingEventRewards() => GetRewardsOf(GetNextEventScheduledToStart());

    private List<IReward>? GetRewardsOf(UserEventScheduleConfig? schedule) =>
        schedule == null ? null : GetEventRewards(schedule.templateName);
}
