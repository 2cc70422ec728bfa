using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Rules;

namespace Moonforge.Workers;

/// <summary>Compares the level of a worker with a number.</summary>
public class WorkerLevelPrerequisite : BasePrerequisite, IValidatable
{
    [NameOf<WorkerConfig>]
    public string? name;

    public int level;

    public string? comparisonType = ComparisonType.GE;

    public override bool Check() => IsSet(name, nameof(name)) && IsSet(level > 0, nameof(level))
        && ComparisonUtil.Compare(WorkerManager.instance.GetWorkerLevel(name), level, comparisonType);

    public override string GetLocalizationKey() => $"{base.GetLocalizationKey()}_{comparisonType}";

    public override Dictionary<string, string> GetLocalizationReplacements() => new()
    {
        ["workerName"] = LocalizationManager.instance.GetPrefixedText("WorkerName_", name),
        ["level"] = level.ToString(),
    };

    public bool TryValidate() => !Check() && TrySetLevel(ValidatableUtil.GetValidValue(level, comparisonType));

    public bool TryInvalidate() => Check() && TrySetLevel(ValidatableUtil.GetInvalidValue(level, comparisonType));

    private bool TrySetLevel(int newLevel)
    {
        if (string.IsNullOrEmpty(name) || newLevel < 0 || newLevel > WorkerManager.instance.GetLevelCap())
            return false;
        WorkerManager.instance.SetWorkerLevel(name, newLevel);
        return true;
    }
}
