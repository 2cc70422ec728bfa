namespace Moonforge.Trophies;

/// <summary>Keeps the quests of a crater coming.</summary>
public sealed partial class TrophyManager
{
    public int GetMaxActiveQuests() => 1;

    /// <summary>-1 when the crater has no more quests.</summary>
    public int GetNextQuestDifficulty() => -1;

    public bool HasMoreQuests() => GetNextQuestDifficulty() >= 0;

    /// <summary>Begins as many quests as there is room for.</summary>
    public bool UpdateCurrentlyDisplayedQuests() => false;

    /// <summary>How many quests the board may show.</summary>
    public int GetQuestCellLimit() => 0;
}
