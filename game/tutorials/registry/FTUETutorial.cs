namespace Moonforge.Tutorials;

/// <summary>A phase of the first-time tutorial.</summary>
public abstract class FTUETutorial : BaseTutorial
{
    /// <summary>How many quests the board may show meanwhile.</summary>
    public virtual int GetQuestCellLimit() => 1;
}
