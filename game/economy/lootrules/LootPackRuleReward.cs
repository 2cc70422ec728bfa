using Moonforge.Content;
using Moonforge.Engine.Assets;
using Moonforge.Prestige;
using Moonforge.Workers;

namespace Moonforge.Economy;

/// <summary>Rolls the rules in turn until a pack is full.</summary>
public class LootPackRuleReward : LootTableRuleReward
{
    /// <summary>The amount, as the rules count it, that fills the pack.</summary>
    public double packSize = 1;

    /// <summary>Rolled once each on top of the pack.</summary>
    public List<BaseRewardRuleConfig>? extraRuleConfigs;

    private List<ILootTableRule>? m_extraRewardRules;

    public List<ILootTableRule> GetExtraRewardRules() => m_extraRewardRules ??= BuildRules(extraRuleConfigs);

    public override Sprite? GetIcon() => SpriteManager.instance.LoadPrefixedSprite("LootTableIcon_", GetType().Name);

    /// <summary>What the shop shows of a pack before it is bought.</summary>
    public List<IReward> GetPackDisplayRewards()
    {
        var display = new List<IReward>();
        var workerRules = (ruleConfigs ?? []).Concat(extraRuleConfigs ?? []).OfType<WorkerResourceRuleConfig>().ToList();
        var min = workerRules.Where(rule => rule.minRewardAmount >= 1).Sum(rule => rule.minRewardAmount);
        var max = Math.Max(min, workerRules.Where(rule => rule.maxRewardAmount < double.MaxValue).Sum(rule => rule.maxRewardAmount));
        if (min >= 1)
        {
            display.Add(min < max
                ? new ResourceRangeReward { resourceName = ResourceName.WORKERS, min = min, max = max }
                : new ResourceReward { resourceName = ResourceName.WORKERS, amount = min });
        }
        var cards = Math.Min(packSize, maxRolls);
        if (cards > 0)
            display.Add(new ResourceRangeReward { resourceName = ResourceName.WORKER_CARD, min = cards, max = cards, localizationKey = "RewardMinAmount" });
        return display;
    }

    protected override List<IReward> Fill()
    {
        var prestigeLevel = PrestigeManager.instance.GetTotalPrestigeLevel();
        var pack = FillPack(prestigeLevel);
        var extra = GetExtraRewardRules()
            .SelectMany(rule => LootManager.instance.RollForLootTableRule(rule, prestigeLevel) ?? [])
            .ToList();
        return [.. extra, .. pack];
    }

    /// <summary>Walks the rules, each limited to what still fits, as many times as rolls are allowed.</summary>
    private List<IReward> FillPack(int prestigeLevel)
    {
        var rewards = new List<IReward>();
        var granted = 0.0;
        var passes = 0;
        do
        {
            foreach (var rule in GetRewardRules())
            {
                foreach (var reward in LootManager.instance.RollForLootTableRulePack(
                    rule, prestigeLevel, applyRewards: true, packSize - granted) ?? [])
                {
                    rewards.Add(reward);
                    rule.GetRewardNameAndAmount(reward, out _, out var amount);
                    granted += amount;
                }
                if (granted >= packSize || passes >= maxRolls)
                    return rewards;
            }
            passes++;
        }
        while (passes < maxRolls);
        return rewards;
    }
}
