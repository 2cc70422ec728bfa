namespace Moonforge.Workers;

/// <summary>Cards come and go, and levels are bought with them.</summary>
public sealed partial class WorkerManager
{
    /// <summary>Gives cards to a worker, or takes them. The first card brings the worker.</summary>
    public void ModifyWorkerCards(string? workerName, int delta)
    {
        if (GetWorker(workerName, createIfEmpty: true) is not { } worker)
            return;
        worker.cards += delta;
        workerCardModifiedEvent.RaiseEach(handler => handler(workerName!, worker.cards));
    }

    public void LevelUpWorker(WorkerConfig? workerConfig)
    {
        if (GetWorker(workerConfig?.name) is { } worker)
            workerLevelUpEvent.RaiseEach(handler => handler(workerConfig!.name!, ++worker.level));
    }
}
