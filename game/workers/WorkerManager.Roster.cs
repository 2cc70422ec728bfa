using Moonforge.Engine.Values;

namespace Moonforge.Workers;

/// <summary>Who there is, and where they work.</summary>
public sealed partial class WorkerManager
{
    /// <summary>In the order of the files.</summary>
    public List<WorkerConfig> workerConfigs { get; } = [];

    public Dictionary<string, WorkerConfig> workerConfigsByName { get; } = [];

    public Dictionary<WorkerRarity, List<WorkerConfig>> workerConfigsByRarity { get; } = [];

    public Dictionary<WorkerGender, List<WorkerConfig>> workerConfigsByGender { get; } = [];

    public Dictionary<string, List<WorkerConfig>> workerConfigsByTag { get; } = [];

    public Dictionary<string, string> workerNameToInvestmentName { get; } = [];

    public WorkerConfig? GetWorkerConfig(string? workerName, bool suppressDebugLog = false) =>
        string.IsNullOrEmpty(workerName) ? null : workerConfigsByName.GetValueOrDefault(workerName);

    public List<WorkerConfig>? GetWorkerConfigsByRarity(WorkerRarity rarity) => workerConfigsByRarity.GetValueOrDefault(rarity);

    public List<WorkerConfig>? GetWorkerConfigsByGender(WorkerGender gender) => workerConfigsByGender.GetValueOrDefault(gender);

    public WorkerRarity GetWorkerRarity(string? workerName, bool suppressLog = false) =>
        GetWorkerConfig(workerName, suppressLog)?.rarity ?? WorkerRarity.None;

    public WorkerGender GetWorkerGender(string? workerName) => GetWorkerConfig(workerName)?.gender ?? WorkerGender.None;

    public List<string>? GetWorkerTags(string? workerName) => GetWorkerConfig(workerName)?.tags;

    public string? GetWorkerId(string? workerName) => GetWorkerConfig(workerName)?.id;

    public bool DoesWorkerHaveTag(string? workerName, string tag) => GetWorkerTags(workerName)?.Contains(tag) == true;

    public string? GetAssignedInvestmentName(string? worker) =>
        string.IsNullOrEmpty(worker) ? null : workerNameToInvestmentName.GetValueOrDefault(worker);

    public Color GetRarityColor(WorkerRarity rarity) =>
        Color.TryParse(config?.rarityColors?.GetValueOrDefault(rarity) ?? "", out var color) ? color : Color.Clear;

    public float GetLockedWorkerTintAlpha() => config?.lockedWorkerTintAlpha ?? 0;
}
