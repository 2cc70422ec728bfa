namespace Moonforge.Trophies;

/// <summary>The record of a quest that was made for one worker.</summary>
public class WorkerQuestTrophyModel : BaseTrophyModel
{
    public string? workerName;
}
