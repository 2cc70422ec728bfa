using Moonforge.Prestige;
using Moonforge.Session;
using Moonforge.Tutorials;

namespace Moonforge.Trophies;

/// <summary>
/// Keeps the quests of a crater coming. How many the player has had, done or not, is the place in the crater's list of
/// difficulties.
/// </summary>
public sealed partial class TrophyManager
{
    /// <summary>Newcomers have one at a time.</summary>
    public int GetMaxActiveQuests()
    {
        var tutorials = TutorialManager.instance;
        var isReady = tutorials.IsTutorialFinished(TutorialName.FTUEIntroduction)
            && (tutorials.IsTutorialFinished(TutorialName.FTUEAutomation)
                || (tutorials.IsTutorialFinished(TutorialName.FTUEAutomateCollector)
                    && tutorials.IsTutorialFinished(TutorialName.FTUEAutomateSeller)));
        return isReady ? PrestigeManager.instance.config?.maxActiveQuests ?? 0 : 1;
    }

    /// <summary>-1 when the crater has no more quests.</summary>
    public int GetNextQuestDifficulty()
    {
        var progression = PrestigeManager.instance.activeLevelConfig?.questDifficultyProgression;
        var count = GetQuestCount();
        return count < progression?.Count ? progression[count] : -1;
    }

    public bool HasMoreQuests() => GetNextQuestDifficulty() >= 0;

    /// <summary>Whether a quest may come next: in its turn, or as hard as asked and of another kind than its neighbours.</summary>
    public bool IsValidQuest(ITrophyConfig? trophyConfig, int difficulty)
    {
        if (trophyConfig is not BaseQuestTrophyConfig quest || !IsOffered(quest))
            return false;
        if (difficulty == 0)
            return quest.sortOrder == GetQuestCount() + 1;
        if (quest.difficulty != difficulty || FindQuests(GetInProgressTrophies(TrophyType.QUEST)).Any(IsOfSameCategory))
            return false;
        var done = FindQuests(GetCompletedTrophies(TrophyType.QUEST))
            .FirstOrDefault(other => IsOfSameCategory(other) && other.difficulty == difficulty);
        return done?.recurring ?? true;

        bool IsOfSameCategory(BaseQuestTrophyConfig other) => other.GetCategory() == quest.GetCategory();
    }

    /// <summary>The name of the next quest, drawn among those that may come.</summary>
    public string? GetNextQuest()
    {
        var difficulty = GetNextQuestDifficulty();
        var quests = GetTrophyConfigsByType(TrophyType.QUEST)?.FindAll(quest => IsValidQuest(quest, difficulty));
        return quests is { Count: > 0 } ? quests[RandomSource.Range(0, quests.Count)].GetName() : null;
    }

    /// <summary>Begins as many quests as there is room for.</summary>
    public bool UpdateCurrentlyDisplayedQuests()
    {
        var missing = GetMaxActiveQuests() - GetInProgressTrophies(TrophyType.QUEST).Count;
        if (!HasMoreQuests() || missing <= 0)
            return false;
        for (; missing > 0; missing--)
        {
            if (GetNextQuest() is not { } questName || GetTrophy(questName, TrophyType.QUEST, createIfEmpty: true) == null)
                continue;
            AdvanceQuest(GetTrophyConfig(questName));
        }
        SessionManager.instance.SaveUser();
        return true;
    }

    /// <summary>How many quests the board may show.</summary>
    public int GetQuestCellLimit() =>
        TutorialManager.instance.GetActiveFTUE()?.GetQuestCellLimit() ?? GetInProgressTrophies(TrophyType.QUEST).Count;

    private int GetQuestCount() => GetTrophiesInType(TrophyType.QUEST)?.Count ?? 0;

    private IEnumerable<BaseQuestTrophyConfig> FindQuests(IEnumerable<string> trophyNames) =>
        trophyNames.Select(trophyName => trophyConfigsByName.GetValueOrDefault(trophyName)).OfType<BaseQuestTrophyConfig>();
}
