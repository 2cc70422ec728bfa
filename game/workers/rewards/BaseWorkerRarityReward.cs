using Moonforge.Content;
using Moonforge.Economy;
using Moonforge.Engine.Assets;

namespace Moonforge.Workers;

/// <summary>Base of the rewards whose cards go to somebody of a rarity. Who it is turns out when they are granted.</summary>
public abstract class BaseWorkerRarityReward : BaseIndeterminateReward, IWorkerCardReward
{
    public WorkerRarity rarity;

    public override int CompareTo(object? obj) => obj is BaseWorkerRarityReward other ? rarity.CompareTo(other.rarity) : 0;

    public override Sprite? GetIcon() =>
        SpriteManager.instance.LoadPrefixedSpriteForCurrentGameMode("WorkerRarityIcon_", rarity.ToString());

    public override RewardRarity GetRarity() => (RewardRarity)rarity;

    public override string LocalizeName() => WorkerManager.instance.LocalizeRarity(rarity, includeColor: false);

    public override string LocalizeRarity() => WorkerManager.instance.LocalizeRarity(rarity);

    public string GetCombinableKey() => $"{GetType().Name}_{rarity}";

    public string? GetWorkerName() => null;

    public WorkerRarity GetWorkerRarity() => rarity;

    public abstract int MinAmount();

    public abstract int MaxAmount();

    /// <summary>Somebody of the rarity; none, with a warning, when there is nobody.</summary>
    protected string? PickWorker()
    {
        if (WorkerManager.instance.GetWorkerConfigsByRarity(rarity) is { Count: > 0 } workers)
            return workers[RandomSource.Range(0, workers.Count)].name;
        Log.Warning($"Failed to apply reward {GetType().Name}; workerConfigs is not set for rarity {rarity}");
        return null;
    }

    protected void Grant(string? workerName, int count)
    {
        WorkerManager.instance.ModifyWorkerCards(workerName, count);
        m_rewards = [new WorkerCardReward { workerName = workerName, count = count }];
    }
}
