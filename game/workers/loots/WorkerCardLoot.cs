using Moonforge.Economy;

namespace Moonforge.Workers;

public class WorkerCardLoot : BaseWorkerCardLoot
{
    public int count;

    public override IReward? GetReward() =>
        IsSet(!string.IsNullOrEmpty(workerName), nameof(workerName)) && IsSet(count > 0, nameof(count))
            ? new WorkerCardReward { workerName = workerName, count = count }
            : null;
}
