using Moonforge.Economy;
using Moonforge.Rules;

namespace Moonforge.Production;

public class TimeWarpLoot : BaseLoot
{
    /// <summary>In seconds.</summary>
    public int period = ValidatableUtil.UNDEFINED_INT;

    public bool advanceTime = true;

    public override IReward? GetReward() => IsSet(period != ValidatableUtil.UNDEFINED_INT, nameof(period))
        ? new TimeWarpReward { period = period, advanceTime = advanceTime }
        : null;
}
