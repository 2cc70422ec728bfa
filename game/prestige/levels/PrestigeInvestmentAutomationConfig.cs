using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Workers;

namespace Moonforge.Prestige;

/// <summary>What it takes on a level to let an investment run by itself.</summary>
public class PrestigeInvestmentAutomationConfig
{
    /// <summary>In "Points".</summary>
    public double unlockCost;

    /// <summary>The level that each worker must have reached.</summary>
    [NameOf<WorkerConfig>]
    public Dictionary<string, int>? workerLevels;

    public int GetWorkerLevel(string? workerName) =>
        string.IsNullOrEmpty(workerName) ? 0 : workerLevels?.GetValueOrDefault(workerName) ?? 0;

    public bool HasAssignedWorker(string? workerName) =>
        !string.IsNullOrEmpty(workerName) && workerLevels?.ContainsKey(workerName) == true;

    public List<string>? GetAllAutomationWorkers() => workerLevels?.Keys.Where(name => name != "").ToList();

    public bool AreWorkerAutomationRequirementMet()
    {
        foreach (var (workerName, level) in workerLevels ?? [])
        {
            if (WorkerManager.instance.GetWorkerLevel(workerName) < level)
                return false;
        }
        return true;
    }

    public bool CanAutomate() =>
        ResourceManager.instance.HasResourceAmount(ResourceName.POINTS, unlockCost) && AreWorkerAutomationRequirementMet();
}
