using Moonforge.Economy;

namespace Moonforge.Workers;

public class WorkerCardRangeLoot : BaseWorkerCardLoot
{
    public int min;

    public int max;

    public override IReward? GetReward() =>
        IsSet(!string.IsNullOrEmpty(workerName), nameof(workerName))
        && IsSet(min >= 1, nameof(min))
        && IsSet(max > min, nameof(max))
            ? new WorkerCardRangeReward { workerName = workerName, min = min, max = max }
            : null;
}
