using Moonforge.Core;
using Moonforge.Prestige;
using Moonforge.Rules;
using Moonforge.Views;

namespace Moonforge.Trophies;

/// <summary>Moves quests on with what they count, and pays those that were passed over.</summary>
public sealed partial class TrophyManager
{
    /// <summary>How many quests of the crater count for each tool.</summary>
    public Dictionary<string, int> GetQuestItemsCount() => PrestigeManager.instance.activeLevelConfig is { } level
        ? CountQuestItems(FindQuests(trophyConfigsByName.Keys).Where(quest => quest.prestigeLevel == level.prestige))
        : [];

    /// <summary>How many of them are paid.</summary>
    public Dictionary<string, int> GetQuestItemsClaimedCount(string trophyType, GameMode gameMode = GameMode.None) =>
        CountQuestItems(FindQuests(GetTrophyNamesByType(trophyType, gameMode))
            .Where(quest => AreAllRewardsClaimed(quest.GetName(), trophyType)));

    private static Dictionary<string, int> CountQuestItems(IEnumerable<BaseQuestTrophyConfig> quests) => quests
        .Where(quest => !string.IsNullOrEmpty(quest.questItemId))
        .CountBy(quest => quest.questItemId!).ToDictionary();

    /// <summary>Statistics grow all the time, so this looks at the open quests only and makes no garbage.</summary>
    private void OnStatisticModified(string statisticName)
    {
        if (statisticName == StatisticName.GAME_TIME || GetTrophiesInType(TrophyType.QUEST) is not { } quests)
            return;
        var isTouched = false;
        foreach (var (trophyName, trophy) in quests)
        {
            // A quest has one tier.
            if (trophy.claimedTier > 0 || !trophyConfigsByName.TryGetValue(trophyName, out var quest)
                || (quest.GetObjective(trophy.achievedTier + 1, trophy) as StatisticObjective)?.name != statisticName)
            {
                continue;
            }
            AdvanceQuest(quest);
            isTouched = true;
        }
        if (isTouched)
            trophiesUpdatedEvent.Raise(TrophyType.QUEST);
    }

    private void AdvanceQuest(ITrophyConfig? quest)
    {
        if (TryUpdateAchievedTier(quest))
            IncrementAchievedTrophyCount(TrophyType.QUEST, 1);
    }

    /// <summary>
    /// Pays quests whose turn is over though the player never had them, which happens when an update brings some. What
    /// they bring is shown one after another, once the game is there.
    /// </summary>
    private IEnumerator<Wait> ClearOrphanQuests()
    {
        var turn = GetQuestCount() + 1;
        if (GetNextQuestDifficulty() != 0)
            yield break;
        foreach (var quest in FindQuests(trophyConfigsByName.Keys).ToList())
        {
            if (quest.sortOrder <= 0 || quest.sortOrder >= turn || !IsOffered(quest) || GetTrophy(quest.GetName(), TrophyType.QUEST) != null)
                continue;
            yield return Wait.Until(() => GameManager.IsReady() && !ViewManager.instance.IsActiveDialog<RewardsConfirmDialog>());
            Log.Info($"Orphaned quest {quest.GetName()} will be auto-cleared.", this);
            if (GetTrophy(quest.GetName(), TrophyType.QUEST, createIfEmpty: true) is not { } trophy)
                continue;
            trophy.achievedTier = quest.GetMaxTier();
            IncrementAchievedTrophyCount(TrophyType.QUEST, 1);
            trophy.claimedTier = trophy.achievedTier - 1;
            TryClaimTrophy(quest, trophy.achievedTier);
        }
    }
}
