using Moonforge.Core;
using Moonforge.Economy;

namespace Moonforge.Workers;

/// <summary>Base of loot for one worker. It isn't offered while the worker can't be trained further.</summary>
public abstract class BaseWorkerCardLoot : BaseLoot
{
    [NameOf<WorkerConfig>]
    public string? workerName;

    public override bool IsLimited() => true;

    public override bool HasReachedLimit() => WorkerManager.instance.IsLevelMaxed(workerName);
}
