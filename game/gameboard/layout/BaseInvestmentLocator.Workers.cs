using Moonforge.Engine.Animation;
using Moonforge.Production;
using Moonforge.Session;
using Moonforge.Views;
using Moonforge.Workers;

namespace Moonforge.Board;

/// <summary>Has the people who run the building.</summary>
public abstract partial class BaseInvestmentLocator
{
    private const int MAX_WORKERS_IN_LOW_PERFORMANCE_MODE = 2;

    /// <summary>The places of those who are here, by their names.</summary>
    public Dictionary<string, WorkerLocator> workers { get; } = [];

    /// <summary>Lets those move in who run the building and aren't here yet. At a preview they only stand by.</summary>
    public void TryAddWorkers()
    {
        var investments = InvestmentManager.instance;
        // Some buildings have no places for people.
        if (investmentConfig == null || investmentScenery?.GetWorkerLocator(0) == null)
            return;
        if (investments.IsAutomationUnlocked(investmentConfig.name))
        {
            var manager = WorkerManager.instance;
            AddWorkers(investmentConfig.workers?.Where(worker => manager.GetWorkerLevel(worker) >= 1), isAtWork: true);
        }
        else if (investmentConfig.type == InvestmentType.Decorative
            && investments.GetActivePrestigePreviewInvestmentConfig(investmentConfig.name) is { } preview)
        {
            AddWorkers(investments.GetInvestmentConfig(preview.previewInvestmentName)?.workers, isAtWork: false);
        }
    }

    /// <summary>Lets them move in once more, when something was in front of it the first time.</summary>
    public void RepeatMoveIn()
    {
        foreach (var place in workers.Values)
            place.workerComponent?.GetComponent<Animator>()?.Play("MoveIn");
    }

    private void AddWorkers(IEnumerable<string>? workerNames, bool isAtWork)
    {
        foreach (var workerName in workerNames ?? [])
        {
            if (PlayerPrefsManager.instance.lowPerformanceMode && workers.Count >= MAX_WORKERS_IN_LOW_PERFORMANCE_MODE)
                return;
            if (!workers.ContainsKey(workerName))
                AddWorker(workerName, isAtWork);
        }
    }

    /// <summary>Who is at work shows a level, and the building at a tap.</summary>
    private void AddWorker(string workerName, bool isAtWork)
    {
        if (WorkerManager.instance.GetWorkerConfig(workerName) is not { } worker)
        {
            Log.Warning($"Cannot add worker, worker config is null for {workerName}", this);
            return;
        }
        if (investmentScenery?.GetWorkerLocator((int)worker.rarity - 1) is not { } locator)
        {
            Log.Warning($"Cannot add worker, cannot find worker locator for {investmentConfig!.name}", this);
            return;
        }
        locator.Populate(worker, workerScale: 1, showLevel: isAtWork, flipScenery, isClickable: isAtWork, OnWorkerClick, adjustForDialog: false);
        if (locator.workerComponent == null)
        {
            Log.Warning(
                $"Cannot add worker, {locator.Name} component {nameof(InvestmentWorker)} is not set for investment {investmentConfig!.name} when adding worker {workerName}",
                this);
            return;
        }
        workers[workerName] = locator;
    }

    private void OnWorkerClick(InvestmentWorker worker) => DialogHelper.DisplayInvestmentInfoDialog(investmentConfig);

    private void ReleaseWorkers()
    {
        foreach (var locator in workers.Values)
            locator.ReleaseWorkerInstance();
        workers.Clear();
    }
}
