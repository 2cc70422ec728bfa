using Moonforge.Economy;

namespace Moonforge.Workers;

/// <summary>Base of the rules that offer worker cards.</summary>
public abstract class BaseWorkerCardLootTableRule : BaseWorkerLootTableRule
{
    public override void GetRewardNameAndAmount(IReward reward, out string? rewardName, out double rewardAmount) =>
        (rewardName, rewardAmount) = reward is WorkerCardReward cards ? (cards.workerName, cards.count) : (null, 0);
}
