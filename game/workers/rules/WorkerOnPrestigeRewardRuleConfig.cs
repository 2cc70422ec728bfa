using Moonforge.Economy;

namespace Moonforge.Workers;

/// <summary>Offers cards of everybody whom automation has asked for so far.</summary>
public class WorkerOnPrestigeRewardRuleConfig : BaseRewardRuleConfig
{
    public override ILootTableRule BuildRewardRule() => BuildBaseRewardRule<WorkerOnPrestigeLootTableRule>();
}
