using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Engine.Values;
using Moonforge.Production;

namespace Moonforge.Workers;

/// <summary>Who there is, and where they work.</summary>
public sealed partial class WorkerManager
{
    private const string WORKERS_FILEPATH = "config/workers";

    /// <summary>In the order of the files.</summary>
    public List<WorkerConfig> workerConfigs { get; } = [];

    public Dictionary<string, WorkerConfig> workerConfigsByName { get; } = [];

    public Dictionary<WorkerRarity, List<WorkerConfig>> workerConfigsByRarity { get; } = [];

    public Dictionary<WorkerGender, List<WorkerConfig>> workerConfigsByGender { get; } = [];

    public Dictionary<string, List<WorkerConfig>> workerConfigsByTag { get; } = [];

    public Dictionary<string, string> workerNameToInvestmentName { get; } = [];

    public WorkerConfig? GetWorkerConfig(string? workerName, bool suppressDebugLog = false)
    {
        if (!string.IsNullOrEmpty(workerName) && workerConfigsByName.TryGetValue(workerName, out var worker))
            return worker;
        if (!suppressDebugLog)
            Log.Warning(string.IsNullOrEmpty(workerName) ? "Invalid worker name" : $"Cannot find worker config for {workerName}.", this);
        return null;
    }

    public List<WorkerConfig>? GetWorkerConfigsByRarity(WorkerRarity rarity) => workerConfigsByRarity.GetValueOrDefault(rarity);

    public List<WorkerConfig>? GetWorkerConfigsByGender(WorkerGender gender) => workerConfigsByGender.GetValueOrDefault(gender);

    public WorkerRarity GetWorkerRarity(string? workerName, bool suppressLog = false) =>
        GetWorkerConfig(workerName, suppressLog)?.rarity ?? WorkerRarity.None;

    public WorkerGender GetWorkerGender(string? workerName) => GetWorkerConfig(workerName)?.gender ?? WorkerGender.None;

    public List<string>? GetWorkerTags(string? workerName) => GetWorkerConfig(workerName)?.tags;

    public string? GetWorkerId(string? workerName) => GetWorkerConfig(workerName)?.id;

    public bool DoesWorkerHaveTag(string? workerName, string tag) => GetWorkerTags(workerName)?.Contains(tag) == true;

    /// <summary>The investment that a worker can run; none for somebody without work.</summary>
    public string? GetAssignedInvestmentName(string? worker) =>
        string.IsNullOrEmpty(worker) ? null : workerNameToInvestmentName.GetValueOrDefault(worker);

    public Color GetRarityColor(WorkerRarity rarity) =>
        Color.TryParse(config?.rarityColors?.GetValueOrDefault(rarity), out var color) ? color : Color.Clear;

    /// <summary>The name of a rarity, in its colour unless that isn't wanted.</summary>
    public string LocalizeRarity(WorkerRarity rarity, bool includeColor = true)
    {
        var text = LocalizationManager.instance.GetPrefixedText("WorkerRarity_", rarity.ToString());
        return includeColor ? $"<color=#{GetRarityColor(rarity).ToHtml()}>{text}</color>" : text;
    }

    public float GetLockedWorkerTintAlpha() => config?.lockedWorkerTintAlpha ?? 0;

    private void ClearRoster()
    {
        workerConfigs.Clear();
        workerConfigsByName.Clear();
        workerConfigsByRarity.Clear();
        workerConfigsByGender.Clear();
        workerConfigsByTag.Clear();
        workerNameToInvestmentName.Clear();
    }

    private List<WorkerConfig>? LoadWorkers(string fileName, bool needsBundles)
    {
        if (needsBundles && !AssetBundleManager.instance.AreAllBundlesLoaded())
        {
            Log.Info($"Skipping workers file \"{fileName}\" because asset bundles are not loaded.", this);
            return null;
        }
        var workers = ConfigManager.instance.GetConfig<List<WorkerConfig>>(WORKERS_FILEPATH, fileName);
        if (workers == null)
            Log.Error($"Unable to load worker config file {fileName}.", this);
        return workers;
    }

    /// <summary>The first worker of a name is found by it.</summary>
    private void IndexWorkers(List<WorkerConfig> workers)
    {
        foreach (var worker in workers)
        {
            if (string.IsNullOrEmpty(worker?.name))
            {
                Log.Warning("Cannot add worker config; name is not set.", this);
                continue;
            }
            workerConfigs.Add(worker);
            if (!workerConfigsByName.TryAdd(worker.name, worker))
                Log.Warning($"Duplicate worker {worker.name}", this);
            Add(workerConfigsByRarity, worker.rarity, worker);
            Add(workerConfigsByGender, worker.gender, worker);
            foreach (var tag in worker.tags ?? [])
            {
                if (!string.IsNullOrEmpty(tag))
                    Add(workerConfigsByTag, tag, worker);
            }
        }
    }

    private void AssignWorkers(IEnumerable<InvestmentConfig> investments)
    {
        workerNameToInvestmentName.Clear();
        foreach (var investment in investments)
        {
            foreach (var worker in investment.workers ?? [])
            {
                if (string.IsNullOrEmpty(worker) || workerNameToInvestmentName.TryAdd(worker, investment.name!))
                    continue;
                Log.Error(
                    $"Cannot map worker to investment {investment.name}; {worker} is already mapped to {workerNameToInvestmentName[worker]}", this);
            }
        }
    }

    private static void Add<T>(Dictionary<T, List<WorkerConfig>> index, T key, WorkerConfig worker)
        where T : notnull
    {
        if (!index.TryGetValue(key, out var workers))
            index[key] = workers = [];
        workers.Add(worker);
    }
}
