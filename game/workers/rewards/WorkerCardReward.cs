using Moonforge.Economy;

namespace Moonforge.Workers;

/// <summary>Cards of one worker.</summary>
public class WorkerCardReward : BaseReward, IWorkerCardReward
{
    public string? workerName;

    public int count;

    public override void Apply(int applicationCount, bool displayMessage, SceneObject? dooberOriginTransform, int modifierIndex)
    {
        if (IsSet(!string.IsNullOrEmpty(workerName), nameof(workerName)) && IsSet(count >= 1, nameof(count)))
            WorkerManager.instance.ModifyWorkerCards(workerName!, applicationCount * count);
    }

    public string? GetWorkerName() => workerName;

    public WorkerRarity GetWorkerRarity() => WorkerManager.instance.GetWorkerRarity(workerName ?? "");

    public int MinAmount() => count;

    public int MaxAmount() => count;
}
