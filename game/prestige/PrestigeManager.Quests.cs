using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Trophies;
using Moonforge.Views;

namespace Moonforge.Prestige;

/// <summary>A crater is done when enough of its quests are claimed, and each claim brings something.</summary>
public sealed partial class PrestigeManager
{
    private bool m_skipQuestRewardsDisplay;

    /// <summary>Stays true once the level's quests are done.</summary>
    public bool GetReadyForPrestige() => GetPrestigeModel()?.readyToLevelUp == true;

    /// <summary>The quests that count for the level; -1 without a record.</summary>
    public int GetPrestigeMilestoneProgress() => GetPrestigeModel()?.questsCompleted ?? -1;

    public int GetActivePrestigeLevelQuestCompletionTarget()
    {
        if (activeLevelConfig == null || activeLevelConfig.targetQuestCompletions > 0)
            return activeLevelConfig?.targetQuestCompletions ?? 0;
        Log.Warning("No quest completion target set in activeLevelConfig", this);
        return 0;
    }

    /// <summary>Whether the quests of the level are done. A level with cycles is never left.</summary>
    public bool CanPrestige()
    {
        if (activeLevelConfig != null)
            return !ActiveLevelHasCycles() && GetQuestsCompleted() >= GetActivePrestigeLevelQuestCompletionTarget();
        Log.Warning("Cannot check if player can prestige; activeLevelConfig is not set", this);
        return false;
    }

    public int GetQuestsCompleted() => TrophyManager.instance.GetClaimedTrophyCount(TrophyType.QUEST);

    public int GetQuestsAchieved() => TrophyManager.instance.GetAchievedTrophyCount(TrophyType.QUEST);

    /// <summary>The quests that are open.</summary>
    public List<string> GetCurrentlyDisplayedQuests() => TrophyManager.instance.GetInProgressTrophies(TrophyType.QUEST);

    public void UpdatePrestigeMilestoneProgress(int delta) => GetPrestigeModel()?.UpdateQuestsCompleted(delta);

    /// <summary>The next claim brings its rewards without showing them.</summary>
    public void SkipNextQuestRewardsDisplay() => m_skipQuestRewardsDisplay = true;

    /// <summary>Gives what a claimed quest brings, shows it, and counts the quest for the level.</summary>
    public List<IReward>? GrantQuestCompletedRewards(string trophyName)
    {
        var completed = GetQuestsCompleted();
        if (GetActivePrestigeLevelQuestCompletionTarget() <= 0 || completed <= 0)
            return null;
        if (completed > GetPrestigeMilestoneProgress())
            UpdatePrestigeMilestoneProgress(completed - GetPrestigeMilestoneProgress());
        var rewards = GrantPrestigeMilestoneRewards(trophyName, out var milestoneReward);
        if (rewards != null && milestoneReward != null)
            ShowQuestRewards(rewards, milestoneReward);
        if (GetPrestigeModel() is { readyToLevelUp: false } model)
            model.readyToLevelUp = CanPrestige();
        return rewards;
    }

    /// <summary>A quest's own reward, else that of the level.</summary>
    public IReward? GetPrestigeMilestoneReward(string trophyName) =>
        (TrophyManager.instance.GetTrophyConfig(trophyName) as BaseQuestTrophyConfig)?.prestigeMilestoneRewardOverride
        ?? LootManager.instance.GetPrestigeMilestoneReward(GetTotalPrestigeLevel());

    /// <summary>Grants a quest's reward. The quest item comes with it for show: claims are what counts.</summary>
    public List<IReward>? GrantPrestigeMilestoneRewards(string trophyName, out IReward? unappliedReward)
    {
        unappliedReward = GetPrestigeMilestoneReward(trophyName);
        unappliedReward?.Apply(1, displayMessage: false, null, 0);
        var rewards = RewardHelper.GetAppliedRewards(unappliedReward) is { Count: > 0 } applied ? applied : null;
        if (GetClaimedQuestItem(trophyName) is { } questItem)
            (rewards ??= []).Add(questItem);
        return rewards;
    }

    private void ShowQuestRewards(List<IReward> rewards, IReward milestoneReward)
    {
        if (!m_skipQuestRewardsDisplay)
        {
            DialogHelper.DisplayRewardConfirmDialog(new RewardsConfirmDialog.Options
            {
                rewards = rewards,
                chestPrefab = milestoneReward.GetPrefab(),
            });
        }
        m_skipQuestRewardsDisplay = false;
    }

    /// <summary>The item of the latest claim, from the same order in which the barrier counts them.</summary>
    private IReward? GetClaimedQuestItem(string trophyName)
    {
        if (GameManager.instance.gameMode != GameMode.Default
            || TrophyManager.instance.GetTrophyConfig(trophyName) is not BaseQuestTrophyConfig)
        {
            return null;
        }
        var order = QuestItemManager.instance.GetRandomRequiredQuestItemOrder(GetTotalPrestigeLevel());
        return order?.ElementAtOrDefault(GetQuestsCompleted() - 1) is { } name ? QuestItemManager.instance.GetQuestItem(name) : null;
    }

    /// <summary>Drops the quests that the present level doesn't have.</summary>
    private void PruneQuestTrophyModels()
    {
        var trophies = TrophyManager.instance;
        var stray = (trophies.GetTrophiesInType(TrophyType.QUEST)?.Keys ?? Enumerable.Empty<string>())
            .Where(name => name != "" && !trophies.IsArchivedTrophy(name)
                && trophies.GetTrophyConfig(name) is BaseQuestTrophyConfig
                && !trophies.CheckPrerequisitesForTrophy(name))
            .ToList();
        foreach (var name in stray)
            trophies.ResetTrophy(name, TrophyType.QUEST, removeModel: true, archive: false);
    }

    private static void RemoveQuests(bool deactivateSoftWall)
    {
        if (deactivateSoftWall)
            TrophyManager.instance.RemoveAllTrophyModels(TrophyType.QUEST);
        else
            TrophyManager.instance.ResetAllTrophies(TrophyType.QUEST, removeModel: true);
    }
}
