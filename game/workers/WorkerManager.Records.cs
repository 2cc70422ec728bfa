using Moonforge.Prestige;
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

    /// <summary>Pays nothing and tells nobody.</summary>
    public void ModifyWorkerLevel(string? workerName, int delta)
    {
        if (GetWorker(workerName, createIfEmpty: true) is { } worker)
            worker.level += delta;
    }

    public int GetWorkerCards(string? workerName) => GetWorker(workerName)?.cards ?? 0;

    /// <summary>All cards that a worker ever got; 0 for somebody whom the player doesn't have.</summary>
    public int GetCumulativeWorkerCards(string? workerName) =>
        GetWorker(workerName) is { } worker ? GetCumulativeCardsForLevel(worker.level) + worker.cards : 0;

    /// <summary>The cards of everybody that aren't spent.</summary>
    public int GetAllWorkersCount() => CloneWorkersCardsAmounts().Values.Sum();

    public Dictionary<string, int> CloneWorkersCardsAmounts() => (GetWorkers() ?? [])
        .Where(entry => entry.Key != "" && entry.Value != null)
        .ToDictionary(entry => entry.Key, entry => entry.Value.cards);

    /// <summary>The level that automation asks of a worker in the present crater; 0 when it doesn't.</summary>
    public int GetWorkerAutomationLevel(string? workerName) => PrestigeManager.instance
        .GetActiveInvestmentAutomationConfig(GetAssignedInvestmentName(workerName))?.GetWorkerLevel(workerName) ?? 0;

    /// <summary>Whether somebody has so many cards more than the next level costs.</summary>
    public bool HasWorkerWithCardSurplus(int minimumSurplus) =>
        GetWorkers()?.Values.Any(worker => worker != null && GetCardSurplus(worker) >= minimumSurplus) == true;

    /// <summary>Who has the most cards to spare; none when nobody has as many as that.</summary>
    public string? GetWorkerWithLargestCardSurplus(int minimumSurplus)
    {
        string? best = null;
        var largest = 0;
        foreach (var (name, worker) in GetWorkers() ?? [])
        {
            if (worker == null || GetCardSurplus(worker) < minimumSurplus || GetCardSurplus(worker) <= largest)
                continue;
            best = name;
            largest = GetCardSurplus(worker);
        }
        return best;
    }

    private int GetCardSurplus(WorkerModel worker) => worker.cards - GetCardCost(worker.level + 1);
}
