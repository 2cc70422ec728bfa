using Moonforge.Economy;

namespace Moonforge.Workers;

/// <summary>Offers "Workers" as long as automation still needs some.</summary>
public class WorkerResourceRuleConfig : BaseRewardRuleConfig
{
    /// <summary>How much of the need is given.</summary>
    public double resourceGrantMultiplier = 1;

    /// <summary>Otherwise whoever has many gets them more rarely.</summary>
    public bool ignoreResourcesInWallet;

    public override ILootTableRule BuildRewardRule()
    {
        var rule = BuildBaseRewardRule<WorkerResourceLootTableRule>();
        rule.resourceGrantMultiplier = resourceGrantMultiplier;
        rule.ignoreResourcesInWallet = ignoreResourcesInWallet;
        return rule;
    }
}
