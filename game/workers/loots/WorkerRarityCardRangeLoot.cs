using Moonforge.Economy;

namespace Moonforge.Workers;

public class WorkerRarityCardRangeLoot : BaseLoot
{
    public WorkerRarity rarity;

    public int min;

    public int max;

    public override IReward? GetReward() =>
        IsSet(rarity != WorkerRarity.None, nameof(rarity)) && IsSet(min >= 1, nameof(min)) && IsSet(max > min, nameof(max))
            ? new WorkerRarityRangeCardReward { rarity = rarity, min = min, max = max }
            : null;
}
