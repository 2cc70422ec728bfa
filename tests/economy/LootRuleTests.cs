/*
 * Checks rewards that are rolled from rules instead of fixed tables. A reward asks its rule
 * configs to build rules, each rule offers odds that fit the room left, and the rolled loot is
 * granted. SparksRuleConfig and SparksRule are a small rule for this purpose: each offer has a
 * single entry, so the outcome does not depend on chance and the amounts can be stated exactly.
 */
using Moonforge.Economy;
using Moonforge.Rules;
using Moonforge.Tests.Harness;

namespace Moonforge.Tests.Economy;

public class LootRuleTests : GameTest
{
    private readonly SparksRuleConfig _rule = new();

    [Fact]
    public void Each_pack_is_filled_to_its_size_and_not_beyond()
    {
        // Each roll gives at most 4, so a pack of 10 fills as 4, 4 and 2, the last roll being held
        // to the room left. Two packs make 20, and the statistics count the same sum.
        var pack = new LootPackRuleReward { packSize = 10, maxRolls = 3, ruleConfigs = [_rule] };
        pack.Apply(2, displayMessage: false, null, 0);
        Assert.Equal([4, 4, 2, 4, 4, 2], Amounts(pack));
        Assert.Equal(20, User.resources["Workers"]);
        Assert.Equal(new() { ["LootTableRuleReward_Workers"] = 20 }, LootManager.instance.GetStatisticNamesForGrantedRewards());
    }

    [Fact]
    public void Rules_that_share_a_table_roll_it_as_often_as_allowed()
    {
        // The rolls follow from maxRolls and the count, 3 * 2 = 6. A second rule does not double
        // them, and without a pack size no roll is cut short.
        var reward = new CombineLootTableRuleReward { maxRolls = 3, ruleConfigs = [_rule, new SparksRuleConfig()] };
        reward.Apply(2, displayMessage: false, null, 0);
        Assert.Equal([4, 4, 4, 4, 4, 4], Amounts(reward));
    }

    [Fact]
    public void Who_needs_nothing_more_gets_the_fallback_and_a_closed_rule_gives_nothing()
    {
        var reward = new LootPackRuleReward { ruleConfigs = [_rule] };
        // The reward holds the config itself, so a change made before Apply still counts. At 0 the
        // rule offers nothing of its own, and the fallback of 1 steps in.
        _rule.maxRewardAmount = 0;
        reward.Apply(1, displayMessage: false, null, 0);
        Assert.Equal([1], Amounts(reward));
        Assert.Empty(Complaints);

        // A prerequisite that is not met closes the rule entirely, so not even the fallback is
        // given.
        _rule.prereqs = [new DisabledPrerequisite()];
        reward = new LootPackRuleReward { ruleConfigs = [_rule] };
        reward.Apply(1, displayMessage: false, null, 0);
        Assert.Empty(reward.GetAppliedRewards()!);
    }

    private static IEnumerable<double> Amounts(BaseIndeterminateReward reward) =>
        reward.GetAppliedRewards()!.Select(granted => ((ResourceReward)granted).amount);

    private sealed class SparksRuleConfig : BaseRewardRuleConfig
    {
        public SparksRuleConfig() => maxRewardAmount = 4;

        public override ILootTableRule BuildRewardRule() => BuildBaseRewardRule<SparksRule>();
    }

    /// <summary>Offers as many sparks as it may, and one at least when it may give none.</summary>
    private sealed class SparksRule : BaseLootTableRule
    {
        /// <summary>
        /// Null means that nothing more is needed and leads to the fallback. A cap below 1 is taken
        /// as no cap: with a maximum of 4, a cap of 2 gives 2 and a cap of 0 gives 4.
        /// </summary>
        public override List<LootOddsConfig>? BuildLootOddsConfigs(int prestigeLevel, double packRewardCap) =>
            maxRewardAmount < 1 ? null : Sparks(packRewardCap < 1 ? maxRewardAmount : Math.Min(maxRewardAmount, packRewardCap));

        /// <summary>
        /// Tells under which name a granted reward is counted and how much of the pack it fills.
        /// </summary>
        public override void GetRewardNameAndAmount(IReward reward, out string? rewardName, out double rewardAmount) =>
            (rewardName, rewardAmount) = ("Workers", ((ResourceReward)reward).amount);

        protected override List<LootOddsConfig> GetFallbackLootOdds(int prestigeLevel, double packRewardCap) => Sparks(1);

        private static List<LootOddsConfig> Sparks(double amount) =>
            [new() { odds = 1, loot = new ResourceLoot { resourceName = "Workers", amount = amount } }];
    }
}
