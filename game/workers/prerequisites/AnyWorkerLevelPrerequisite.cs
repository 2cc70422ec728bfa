using Moonforge.Core;
using Moonforge.Rules;

namespace Moonforge.Workers;

/// <summary>Asks whether the level of any worker whom the player has compares with a number.</summary>
public class AnyWorkerLevelPrerequisite : BasePrerequisite, IValidatable
{
    public const string VALIDATION_WORKER_NAME = "Rulfin";

    public int level;

    public string? comparisonType = ComparisonType.GE;

    public override bool Check() => IsSet(level >= 1, nameof(level)) && WorkerManager.instance.GetWorkers() is { } workers
        && workers.Values.Any(worker => worker != null && ComparisonUtil.Compare(worker.level, level, comparisonType));

    public override string GetLocalizationKey() => $"{base.GetLocalizationKey()}_{comparisonType}";

    public override Dictionary<string, string> GetLocalizationReplacements() => new() { ["level"] = level.ToString() };

    public bool TryValidate()
    {
        if (Check() || !IsReachable(ValidatableUtil.GetValidValue(level, comparisonType), out var newLevel))
            return false;
        WorkerManager.instance.SetWorkerLevel(VALIDATION_WORKER_NAME, newLevel);
        return true;
    }

    /// <summary>Everybody gets the level, or goes when it is 0.</summary>
    public bool TryInvalidate()
    {
        if (!Check() || !IsReachable(ValidatableUtil.GetInvalidValue(level, comparisonType), out var newLevel))
            return false;
        var workers = WorkerManager.instance;
        if (newLevel < 1)
            workers.RemoveWorkers(workers.workerConfigs);
        else
            workers.SetWorkerLevels(workers.workerConfigs, newLevel);
        return true;
    }

    private static bool IsReachable(int value, out int newLevel)
    {
        newLevel = value;
        return value >= 0 && value <= WorkerManager.instance.GetLevelCap();
    }
}
