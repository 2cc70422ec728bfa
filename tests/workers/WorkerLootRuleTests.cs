using Moonforge.Economy;
using Moonforge.Rules;
using Moonforge.Tests.Harness;
using Moonforge.Workers;

namespace Moonforge.Tests.Workers;

/// <summary>In crater 2, Ann needs six cards more than in crater 1, Cy needs three, and Bo no more than before.</summary>
public sealed class WorkerLootRuleTests : SmallTownTest
{
    public WorkerLootRuleTests() => OpenTown(prestigeLevel: 2);

    [Fact]
    public void Who_needs_the_fewest_cards_gets_them_soonest()
    {
        var rule = new WorkerCardsRuleConfig().BuildRewardRule();
        Assert.Equal(["Ann 1-6 at 9", "Cy 1-3 at 12"], Describe(rule.GetLootTableConfig(2, 0)));
        Assert.Equal(["Ann 1-2 at 9", "Cy 1-2 at 12"], Describe(rule.GetLootTableConfig(2, 2)));
        Assert.Equal(["Ann 1 at 10", "Bo 1 at 10", "Cy 1 at 10"], Describe(rule.GetFallbackLootTableConfig(2, 0)));

        StatisticManager.instance.ModifyStatistic("LootTableRuleReward_Cy", 3);
        Assert.Equal(["Ann 1-6 at 9"], Describe(rule.GetLootTableConfig(2, 0)));
        StatisticManager.instance.ResetPrestigeStatistics();
        Assert.Equal(2, rule.GetLootTableConfig(2, 0)!.lootOdds!.Count);
    }

    [Fact]
    public void Levels_around_add_their_workers()
    {
        var rule = new WorkerCardsRuleConfig { prestigeLevelPadding = 1, minRewardAmount = 2 };
        Assert.Equal(["Ann 2 at 1", "Bo 2 at 1"], Describe(rule.BuildRewardRule().GetLootTableConfig(1, 0)));
        Assert.Null(rule.BuildRewardRule().GetLootTableConfig(int.MaxValue, 0));
        rule.allowUpcomingPresigeLevels = true;
        Assert.Equal(["Ann 2 at 3", "Bo 2 at 3", "Cy 2 at 2"], Describe(rule.BuildRewardRule().GetLootTableConfig(1, 0)));
    }

    [Fact]
    public void A_milestone_gives_a_part_of_what_is_needed()
    {
        var rule = new WorkerCardsPrestigeMilestoneRewardRuleConfig { maxDivider = 2, minDivider = 2 }.BuildRewardRule();
        Assert.Equal(["Ann 2-3 at 9", "Cy 2 at 12"], Describe(rule.GetLootTableConfig(2, 0)));
    }

    [Fact]
    public void Leaving_a_crater_is_a_draw_among_all_who_worked_so_far()
    {
        var rule = new WorkerOnPrestigeRewardRuleConfig { maxRewardAmount = 4 }.BuildRewardRule();
        Assert.Equal(["Ann 1-4 at 10", "Bo 1-4 at 10", "Cy 1-4 at 10"], Describe(rule.GetLootTableConfig(2, 0)));
        Assert.Equal(["Ann 1 at 10", "Bo 1 at 10"], Describe(rule.GetLootTableConfig(1, 1)));
        Assert.Null(rule.GetLootTableConfig(0, 0));
    }

    /// <summary>Training Ann to level 3 costs 15, Cy to level 2 costs 5, and Bo comes for nothing.</summary>
    [Fact]
    public void Sparks_come_as_long_as_training_still_costs_some()
    {
        var rule = new WorkerResourceRuleConfig { minRewardAmount = 3, maxRewardAmount = 12 }.BuildRewardRule();
        Assert.Equal(["Workers 3-12 at 20", "Workers 1-3 at 10"], Describe(rule.GetLootTableConfig(2, 0)));
        User.resources["Workers"] = 10;
        StatisticManager.instance.ModifyStatistic("LootTableRuleReward_Workers", 15);
        Assert.Equal(["Workers 3-5 at 2", "Workers 1-3 at 10"], Describe(rule.GetLootTableConfig(2, 0)));
        StatisticManager.instance.ModifyStatistic("LootTableRuleReward_Workers", 5);
        Assert.Null(rule.GetLootTableConfig(2, 0));
        Assert.Empty(Complaints);
    }

    private static IEnumerable<string> Describe(LootTableConfig? table) => table!.lootOdds!.Select(entry =>
    {
        var (name, min, max) = entry.loot!.GetReward() switch
        {
            IWorkerCardReward cards => (cards.GetWorkerName(), cards.MinAmount(), cards.MaxAmount()),
            IResourceReward resource => (resource.GetResourceName(), resource.MinAmount(), resource.MaxAmount()),
            var other => throw new ArgumentException($"{other} is no loot of a rule."),
        };
        return FormattableString.Invariant($"{name} {(min == max ? $"{min}" : $"{min}-{max}")} at {entry.odds}");
    });
}
