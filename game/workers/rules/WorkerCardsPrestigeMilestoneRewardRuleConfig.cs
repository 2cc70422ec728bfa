using Moonforge.Economy;

namespace Moonforge.Workers;

/// <summary>Offers cards in parts of what is needed.</summary>
public class WorkerCardsPrestigeMilestoneRewardRuleConfig : WorkerCardsRuleConfig
{
    /// <summary>The least amount is the largest one divided by this.</summary>
    public double minDivider;

    /// <summary>The largest amount is the need divided by this.</summary>
    public double maxDivider;

    public override ILootTableRule BuildRewardRule()
    {
        var rule = BuildCardsRule<WorkerCardsPrestigeMilestonRewardRule>();
        rule.minDivider = minDivider;
        rule.maxDivider = maxDivider;
        return rule;
    }
}
