namespace Moonforge.Economy;

/// <summary>Base of the rewards whose loot table is built by rules. Each application is a fill of its own.</summary>
public abstract class LootTableRuleReward : BaseIndeterminateReward
{
    public List<BaseRewardRuleConfig>? ruleConfigs;

    public int maxRolls = 1;

    private List<ILootTableRule>? m_ruleRewards;

    /// <summary>The live rules, built once.</summary>
    public List<ILootTableRule> GetRewardRules()
    {
        if (m_ruleRewards == null && ruleConfigs == null)
            Log.Warning($"Failed to build reward rules for {GetType().Name}; ruleConfigs is not set");
        return m_ruleRewards ??= BuildRules(ruleConfigs);
    }

    public override void Apply(int applicationCount, bool displayMessage, SceneObject? dooberOriginTransform, int modifierIndex)
    {
        m_rewards = [];
        for (var i = 0; i < applicationCount; i++)
            m_rewards.AddRange(Fill());
        base.Apply(applicationCount, displayMessage, dooberOriginTransform, modifierIndex);
    }

    /// <summary>Grants one whole fill and gives what it held.</summary>
    protected abstract List<IReward> Fill();

    protected static List<ILootTableRule> BuildRules(List<BaseRewardRuleConfig>? configs) =>
        [.. (configs ?? []).Select(config => config?.BuildRewardRule()).OfType<ILootTableRule>()];
}
