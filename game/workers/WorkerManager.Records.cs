using Moonforge.Session;

namespace Moonforge.Workers;

/// <summary>Whom the player has, at which level and with how many cards.</summary>
public sealed partial class WorkerManager
{
    public Dictionary<string, WorkerModel>? GetWorkers() => UserManager.instance.GetUser() is { } user ? user.workers ??= [] : null;

    /// <summary>The player's record of a worker; none when the player doesn't have that one.</summary>
    public WorkerModel? GetWorker(string? workerName, bool createIfEmpty = false)
    {
        if (string.IsNullOrEmpty(workerName) || GetWorkers() is not { } workers)
            return null;
        var worker = workers.GetValueOrDefault(workerName);
        if (worker == null && createIfEmpty)
            workers[workerName] = worker = new WorkerModel();
        return worker;
    }

    public int GetWorkerLevel(string? workerName) => GetWorker(workerName)?.level ?? 0;

    public int GetWorkerCards(string? workerName) => GetWorker(workerName)?.cards ?? 0;

    /// <summary>All cards that a worker ever got; 0 for somebody whom the player doesn't have.</summary>
    public int GetCumulativeWorkerCards(string? workerName) =>
        GetWorker(workerName) is { } worker ? GetCumulativeCardsForLevel(worker.level) + worker.cards : 0;

    public int GetAllWorkersCount() => GetWorkers()?.Values.Sum(worker => worker?.cards ?? 0) ?? 0;

    public Dictionary<string, int> CloneWorkersCardsAmounts() => (GetWorkers() ?? [])
        .Where(entry => entry.Key != "" && entry.Value != null)
        .ToDictionary(entry => entry.Key, entry => entry.Value.cards);

    public bool IsLevelMaxed(string? workerName) => GetWorkerLevel(workerName) >= GetLevelCap();

    public bool HaveRequiredCardsToLevelUp(string? workerName) => GetWorkerCards(workerName) >= GetCardCost(GetWorkerLevel(workerName) + 1);

    public bool HaveRequiredResourcesToLevelUp(WorkerConfig? workerConfig) => false;

    public bool CanLevelUpWorker(WorkerConfig? workerConfig) => false;

    /// <summary>The level that automation asks of a worker in the present crater; 0 when it doesn't.</summary>
    public int GetWorkerAutomationLevel(string? workerName) => 0;

    /// <summary>Whether somebody has so many cards more than the next level costs.</summary>
    public bool HasWorkerWithCardSurplus(int minimumSurplus) => false;

    public string? GetWorkerWithLargestCardSurplus(int minimumSurplus) => null;
}
