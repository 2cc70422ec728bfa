using Moonforge.Economy;

namespace Moonforge.Prestige;

/// <summary>A crater is done when enough of its quests are claimed.</summary>
public sealed partial class PrestigeManager
{
    public bool GetReadyForPrestige() => GetPrestigeModel()?.readyToLevelUp == true;

    public int GetPrestigeMilestoneProgress() => GetPrestigeModel()?.questsCompleted ?? -1;

    public int GetActivePrestigeLevelQuestCompletionTarget() => activeLevelConfig?.targetQuestCompletions ?? 0;

    public bool CanPrestige() => false;

    public int GetQuestsCompleted() => 0;

    public int GetQuestsAchieved() => 0;

    /// <summary>The quests that are open; null when there is none.</summary>
    public List<string>? GetCurrentlyDisplayedQuests() => null;

    public void UpdatePrestigeMilestoneProgress(int delta) => GetPrestigeModel()?.UpdateQuestsCompleted(delta);

    /// <summary>Gives what a claimed quest brings, and shows it.</summary>
    public List<IReward>? GrantQuestCompletedRewards(string trophyName) => null;

    public IReward? GetPrestigeMilestoneReward(string trophyName) => null;

    public void SkipNextQuestRewardsDisplay() { }
}
