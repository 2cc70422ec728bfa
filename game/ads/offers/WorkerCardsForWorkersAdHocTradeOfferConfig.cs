using Halvix;
using Moonforge.Content;
using Moonforge.Economy;
using Moonforge.Workers;

namespace Moonforge.Ads;

/// <summary>Cards of whoever has the most to spare, against Sparks.</summary>
public class WorkerCardsForWorkersAdHocTradeOfferConfig : AdHocTradeOfferConfig
{
    public int workerCardCount;
    public double workersAmount;

    public override ICost? GetCost() => WorkerManager.instance.GetWorkerWithLargestCardSurplus(workerCardCount) is { } workerName
        ? new WorkerCardCost { workerName = workerName, amount = workerCardCount }
        : null;

    public override IReward GetReward() => new ResourceReward { resourceName = ResourceName.WORKERS, amount = workersAmount };

    public override string LocalizeCostName() => LocalizationManager.instance.GetResourceName(ResourceName.WORKER_CARD);

    public override string LocalizeRewardAmount(int applicationCount) => StringUtil.Abbreviate(workersAmount * applicationCount, 3, true);

    /// <summary>The worker's card.</summary>
    public override SceneObject? GetCostPrefab()
    {
        if (GetCost() is not WorkerCardCost cost || WorkerManager.instance.GetWorkerConfig(cost.workerName) is not { } worker)
            return null;
        var card = PrefabManager.instance.GetPrefab(nameof(WorkerCell))?.Copy();
        card?.GetComponent<WorkerCell>()?.Populate(worker);
        return card;
    }
}
