using Moonforge.Economy;

namespace Moonforge.Workers;

public class WorkerRarityCardLoot : BaseLoot
{
    public WorkerRarity rarity;

    public int count;

    public override IReward? GetReward() => IsSet(rarity != WorkerRarity.None, nameof(rarity)) && IsSet(count > 0, nameof(count))
        ? new WorkerRarityCardReward { rarity = rarity, count = count }
        : null;
}
