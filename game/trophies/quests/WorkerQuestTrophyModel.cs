namespace Moonforge.Trophies;

/// <summary>The record of a quest that was made for one worker.</summary>
public class WorkerQuestTrophyModel : BaseQuestTrophyModel
{
    public string? workerName;
}
