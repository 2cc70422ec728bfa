/*
 * Carries calendar actions to analytics as a flat dictionary. Restart count and boost flag are
 * always packed, while rewards and action are left out when null.
 */
using Moonforge.Economy;
using Moonforge.Platform;

namespace Moonforge.Collections;

/// <summary>What happens in the calendar.</summary>
public sealed class DailyRewardsAnalyticsEvent() : AnalyticsEvent("course_actions")
{
    public List<IReward>? dailyRewards;

    public List<IReward>? milestoneRewards;

    public string? courseAction;

    public bool boostActive;

    public int courseRestartedCount;

    public override Dictionary<string, object?> PackData()
    {
        var data = new Dictionary<string, object?> { ["course_restarted_count"] = courseRestartedCount, ["boost_active"] = boostActive };
        if (dailyRewards != null)
            data["daily_rewards"] = Describe(dailyRewards);
        if (milestoneRewards != null)
            data["course_rewards"] = Describe(milestoneRewards);
        if (courseAction != null)
            data["course_action"] = courseAction;
        return data;
    }

    /// <summary>
    /// Joins name and amount pairs with commas, so two rewards give "name amount,name amount"; an
    /// empty list gives an empty string, not a missing key.
    /// </summary>
    private static string Describe(List<IReward> rewards) =>
        string.Join(",", rewards.Select(reward => $"{reward.LocalizeName()} {reward.LocalizeAmount(1)}"));
}
