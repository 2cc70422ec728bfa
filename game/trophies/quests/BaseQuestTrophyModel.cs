namespace Moonforge.Trophies;

/// <summary>The player's record of a quest.</summary>
public abstract class BaseQuestTrophyModel : BaseTrophyModel
{
    /// <summary>How many quests were claimed when this one began, which settles how much it takes. Older records don't say it.</summary>
    public int? questsBefore;
}
