using System.Globalization;
using Moonforge.Economy;
using Moonforge.Platform;
using Moonforge.Rules;
using Moonforge.Session;

namespace Moonforge.Workers;

/// <summary>Cards come and go, and levels are bought with them.</summary>
public sealed partial class WorkerManager
{
    public delegate void VoidStringIntDelegate(string workerName, int currentAmount);

    /// <summary>Somebody has reached a level; the first one with the first card.</summary>
    public static event VoidStringIntDelegate? workerLevelUpEvent;

    /// <summary>Somebody has so many cards now, without being new.</summary>
    public static event VoidStringIntDelegate? workerCardModifiedEvent;

    public bool IsLevelMaxed(string? workerName) => GetWorkerLevel(workerName) >= GetLevelCap();

    public bool HaveRequiredCardsToLevelUp(string? workerName) =>
        GetWorkerCards(workerName) >= GetCardCost(GetWorkerLevel(workerName) + 1);

    public bool HaveRequiredResourcesToLevelUp(WorkerConfig? workerConfig) =>
        workerConfig != null && ResourceManager.instance.HasResourceAmount(ResourceName.WORKERS, GetNextResourceCost(workerConfig));

    public bool CanLevelUpWorker(WorkerConfig? workerConfig) => workerConfig != null
        && !IsLevelMaxed(workerConfig.name)
        && HaveRequiredCardsToLevelUp(workerConfig.name)
        && HaveRequiredResourcesToLevelUp(workerConfig);

    /// <summary>Gives cards to a worker, or takes them; callers queue the save. The first cards bring the worker.</summary>
    public void ModifyWorkerCards(string? workerName, int delta)
    {
        if (GetWorker(workerName, createIfEmpty: true) is not { } worker)
            return;
        var isNew = delta >= 1 && GetCumulativeWorkerCards(workerName) == 1;
        if (isNew)
            NoteUnlock(workerName!);
        worker.cards += delta;
        CountCards(workerName!, delta);
        if (isNew)
            workerLevelUpEvent.RaiseEach(handler => handler(workerName!, 1));
        else
            workerCardModifiedEvent.RaiseEach(handler => handler(workerName!, worker.cards));
    }

    /// <summary>Buys the next level for cards and "Workers".</summary>
    public void LevelUpWorker(WorkerConfig? workerConfig)
    {
        if (GetLevelUpObstacle(workerConfig) is { } obstacle)
        {
            Log.Warning("Unable to level up worker; " + obstacle, this);
            return;
        }
        var name = workerConfig!.name!;
        var level = GetWorkerLevel(name) + 1;
        var transaction = new EconomyAnalyticsEvent { type = "PurchaseSC", context = "UpgradeCharacter" };
        if (GetNextResourceCost(workerConfig) is > 0 and var resources)
            ResourceManager.instance.ModifyResourceAmount(ResourceName.WORKERS, -resources);
        ModifyWorkerCards(name, -GetCardCost(level));
        ModifyWorkerLevel(name, 1);
        StatisticManager.instance.ModifyStatistic(StatisticName.WORKER_UPGRADE_PREFIX + name, 1);
        StatisticManager.instance.ModifyStatistic(StatisticName.WORKER_UPGRADE_ALL, 1);
        AnalyticsHelper.TrackEvent(transaction);
        SessionManager.instance.SaveUser();
        AddNewUpgradedWorker(name);
        hasUnseenWorkerUnlocksOrUpgrades = true;
        workerLevelUpEvent.RaiseEach(handler => handler(name, level));
    }

    private double GetNextResourceCost(WorkerConfig worker) => GetResourceCost(worker.rarity, GetWorkerLevel(worker.name) + 1);

    /// <summary>What keeps a worker from the next level; none when nothing does.</summary>
    private string? GetLevelUpObstacle(WorkerConfig? worker)
    {
        if (worker == null)
            return "worker config is null.";
        if (IsLevelMaxed(worker.name))
            return "worker level is already maxed.";
        if (!HaveRequiredCardsToLevelUp(worker.name))
            return $"not enough cards ({GetWorkerCards(worker.name)}/{GetCardCost(GetWorkerLevel(worker.name) + 1)}).";
        if (HaveRequiredResourcesToLevelUp(worker))
            return null;
        var balance = ResourceManager.instance.GetResourceAmount(ResourceName.WORKERS);
        return string.Create(CultureInfo.InvariantCulture, $"not enough resources ({balance}/{GetNextResourceCost(worker)}).");
    }

    private static void CountCards(string workerName, int delta)
    {
        if (delta == 0)
            return;
        var suffix = delta > 0 ? StatisticName.RESOURCE_EARNED_SUFFIX : StatisticName.RESOURCE_SPENT_SUFFIX;
        var statistics = StatisticManager.instance;
        statistics.ModifyStatistic(StatisticName.GetResourceName(ResourceName.WORKER_CARD, suffix), Math.Abs(delta));
        statistics.ModifyStatistic(StatisticName.GetResourceName($"{ResourceName.WORKER_CARD}_{workerName}", suffix), Math.Abs(delta));
    }
}
