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
        if (GetWorker(workerName, createIfEmpty: true) is not { } worker)
            return;
        var isNew = count >= 1 && worker.cards == 0;
        worker.cards = count;
        if (isNew)
            workerLevelUpEvent.RaiseEach(handler => handler(workerName!, 1));
        else
            workerCardModifiedEvent.RaiseEach(handler => handler(workerName!, count));
    }

    public void SetWorkerLevels(List<WorkerConfig>? workerConfigs, int level)
    {
        foreach (var worker in workerConfigs ?? [])
        {
            SetWorkerLevel(worker?.name, level);
            SetWorkerCards(worker?.name, 0);
        }
    }

    /// <summary>Any level up to the cap; 0 takes the worker away.</summary>
    public void RandomizeWorkerLevels(List<WorkerConfig>? workerConfigs)
    {
        foreach (var worker in workerConfigs ?? [])
        {
            var level = RandomSource.Range(0, GetLevelCap() + 1);
            if (level == 0)
                RemoveWorker(worker?.name);
            else
                SetWorkerLevels([worker!], level);
        }
    }

    public void RemoveWorker(string? workerName) => GetWorkers()?.Remove(workerName ?? "");

    public void RemoveWorkers(List<WorkerConfig>? workerConfigs) => workerConfigs?.ForEach(worker => RemoveWorker(worker?.name));

    /// <summary>Leaves the player one made-up worker with so many cards to spare.</summary>
    public void SetWorkerCardSurplus(int surplusAmount)
    {
        const string TEST_WORKER = "TestWorker";
        GetWorkers()?.Clear();
        SetWorkerLevel(TEST_WORKER, 1);
        SetWorkerCards(TEST_WORKER, surplusAmount + GetCardCost(2));
    }
}
