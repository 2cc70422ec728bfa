using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Views;

namespace Moonforge.Production;

/// <summary>Hours that pass in a moment.</summary>
public sealed partial class IdleManager
{
    /// <summary>Lets the whole town work for so many seconds at once, and tells what came of it.</summary>
    public List<IReward>? ProcessTimeWarp(int timeWarpDuration, bool displayDialog)
    {
        if (timeWarpDuration < 1)
            return null;
        var rewards = ToRewards(Warp(timeWarpDuration, apply: true));
        ModifyGameTimeStatistic(timeWarpDuration);
        if (displayDialog)
            DisplayTimeWarpDialog(timeWarpDuration, rewards);
        return rewards;
    }

    /// <summary>What such a time would bring; nothing changes.</summary>
    public List<IReward>? GetTimeWarpRewards(int timeWarpDuration) => ToRewards(Warp(timeWarpDuration, apply: false));

    /// <summary>The same by resource, also for no time at all.</summary>
    public Dictionary<string, double> CalculateTimeWarpResourcesGained(int timeWarpDuration) => Warp(timeWarpDuration, apply: false) ?? [];

    /// <summary>Skipped time counts in full, and boosts run on.</summary>
    private Dictionary<string, double>? Warp(int seconds, bool apply) =>
        AccelerateProductionByTime(0, seconds, letBonusExpire: false, applyTimeWarp: apply, applyOfflinePenalty: false);

    private static List<IReward>? ToRewards(Dictionary<string, double>? gains) => gains == null
        ? null
        : [.. from gain in gains where gain.Value > 0 select new ResourceReward { resourceName = gain.Key, amount = gain.Value }];

    private static void DisplayTimeWarpDialog(int seconds, List<IReward>? rewards)
    {
        var texts = LocalizationManager.instance;
        DialogHelper.DisplayRewardConfirmDialog(new RewardsConfirmDialog.Options
        {
            titleText = texts.GetPrefixedText("ConfirmTitle_", nameof(TimeWarpReward)),
            messageText = texts.GetPrefixedText("ConfirmMessage_", nameof(TimeWarpReward), new Dictionary<string, string>
            {
                ["time"] = TimeUtil.FormatCalendarRemaining(seconds),
            }),
            rewards = rewards,
        });
    }
}
