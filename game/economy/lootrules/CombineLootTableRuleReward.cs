using Moonforge.Prestige;

namespace Moonforge.Economy;

/// <summary>Rolls of one table that all rules build together.</summary>
public class CombineLootTableRuleReward : LootTableRuleReward
{
    protected override List<IReward> Fill()
    {
        var prestigeLevel = PrestigeManager.instance.GetTotalPrestigeLevel();
        var rewards = new List<IReward>();
        for (var roll = 0; roll < maxRolls; roll++)
        {
            rewards.AddRange(LootManager.instance.RollForRewardsOnCombinedRewardRules(
                GetRewardRules(), prestigeLevel, applyRewards: true) ?? []);
        }
        return rewards;
    }
}
