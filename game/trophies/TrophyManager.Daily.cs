using Moonforge.Rules;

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

    /// <summary>When the next day begins, in server time.</summary>
    public int GetDailyTrophyResetTimer() => StatisticManager.instance.GetDailyResetTimer();

    private void OnDailyStatisticsReset() => ResetAllTrophies(TrophyType.DAILY, removeModel: false);
}
