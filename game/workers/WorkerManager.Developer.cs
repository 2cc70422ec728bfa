namespace Moonforge.Workers;

/// <summary>For developers and their conditions: writes the records without paying, counting or saving.</summary>
public sealed partial class WorkerManager
{
    public void SetWorkerLevel(string? workerName, int level)
    {
        if (GetWorker(workerName, createIfEmpty: true) is { } worker)
            worker.level = level;
    }

    public void SetWorkerCards(string? workerName, int count)
    {
        if (GetWorker(workerName, createIfEmpty: true) is { } worker)
            worker.cards = count;
    }
}
