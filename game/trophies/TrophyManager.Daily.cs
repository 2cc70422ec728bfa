using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Rules;
using Moonforge.Views;

namespace Moonforge.Trophies;

/// <summary>The tasks that begin anew each day.</summary>
public sealed partial class TrophyManager
{
    public List<IPrerequisite>? GetDailyEnabledPrerequisites() => config?.dailyEnabledPrereqs;

    public List<IPrerequisite>? GetDailyUnlockPrerequisites() => config?.dailyUnlockPrereqs;

    /// <summary>Whether there are daily tasks.</summary>
    public bool IsDailyEnabled() =>
        PrerequisiteHelper.CheckPrerequisites(GetDailyEnabledPrerequisites()) && GetMaxTrophyCount(TrophyType.DAILY) > 0;

    /// <summary>Whether they advance.</summary>
    public bool IsDailyUnlocked() => PrerequisiteHelper.CheckPrerequisites(GetDailyUnlockPrerequisites());

    /// <summary>What was counted belongs to the last day until the count begins anew.</summary>
    private bool IsDayOver() => GetDailyTrophyResetTimer() <= TimeManager.instance.GetServerTime();

    /// <summary>When the next day begins, in server time.</summary>
    public int GetDailyTrophyResetTimer() => StatisticManager.instance.GetDailyResetTimer();

    /// <summary>What was earned and not collected is paid before the new day takes it away.</summary>
    private void OnDailyStatisticsReset()
    {
        var unpaid = GetTrophyConfigsByType(TrophyType.DAILY)?.FindAll(task => HasUnclaimedRewards(task.GetName(), TrophyType.DAILY)) ?? [];
        unpaid.ForEach(task => ClaimAll(task));
        if (unpaid.Count > 0)
        {
            ViewManager.instance.EnqueueToaster(new()
            {
                title = LocalizationManager.instance.GetText("ToasterTitle_daily_paid"),
                description = LocalizationManager.instance.GetText("ToasterDescription_daily_paid"),
                sprite = SpriteManager.instance.LoadSprite("Quests"),
            });
        }
        // Some tasks come for the first time.
        if (HasTrophies(TrophyType.DAILY))
            BeginTrophies(TrophyType.DAILY);
        ResetAllTrophies(TrophyType.DAILY, removeModel: false);
    }
}
