namespace Moonforge.Workers;

/// <summary>Who is new or better trained, and hasn't been shown to the player yet.</summary>
public sealed partial class WorkerManager
{
    public bool hasUnseenWorkerUnlocksOrUpgrades { get; set; }
}
