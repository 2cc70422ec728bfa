using Moonforge.Core;
using Moonforge.Session;

namespace Moonforge.Workers;

/// <summary>The people of the town and how well they are trained.</summary>
public sealed class WorkerManager : BaseManager<WorkerManager>
{
    public WorkerRarity GetWorkerRarity(string workerName, bool suppressLog = false) => WorkerRarity.None;

    /// <summary>Gives cards to a worker, or takes them.</summary>
    public void ModifyWorkerCards(string workerName, int delta)
    {
        if (UserManager.instance.GetUser() is not { } user)
            return;
        if (!user.workers.TryGetValue(workerName, out var worker))
            user.workers[workerName] = worker = new WorkerModel();
        worker.cards += delta;
    }
}
