using Moonforge.Core;
using Moonforge.Rules;

namespace Moonforge.Economy;

/// <summary>A loot rule as it stands in a configuration.</summary>
[RecordFamily]
public abstract class BaseRewardRuleConfig
{
    public float fallbackOdds = 10;

    public List<IPrerequisite>? prereqs;

    public double minRewardAmount = 1;

    public double maxRewardAmount = double.MaxValue;

    public abstract ILootTableRule BuildRewardRule();

    protected T BuildBaseRewardRule<T>()
        where T : BaseLootTableRule, new() => new()
        {
            fallbackOdds = fallbackOdds,
            prereqs = prereqs,
            minRewardAmount = minRewardAmount,
            maxRewardAmount = maxRewardAmount,
        };
}
