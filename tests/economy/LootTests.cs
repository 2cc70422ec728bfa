/*
 * Checks loot from the single roll up to whole packs: LootManager picks entries by their odds, and
 * rewards built on it grant resources or cards and list what they gave. Chance comes from
 * RandomSource.Next, which tests replace with fixed draws so that each outcome can be worked out
 * by hand. Table and SetTables build small loot tables and hand them to the shared LootManager,
 * whose index is replaced as a whole each time. Results are read from the player's stock, from
 * GetAppliedRewards and from Complaints.
 */
using Moonforge.Economy;
using Moonforge.Engine.Time;
using Moonforge.Tests.Harness;
using Moonforge.Workers;

namespace Moonforge.Tests.Economy;

public class LootTests : GameTest
{
    private static LootManager Loot => LootManager.instance;

    /// <summary>
    /// The odds add up to 4, and the draw is scaled to that. 0.25 gives exactly 1, where A ends, so
    /// C wins and B with its odds of 0 is passed over. The last draw would round to 4 as a float
    /// and must still find C.
    /// </summary>
    [Theory]
    [InlineData(0.25, "C")]
    [InlineData(0.249, "A")]
    [InlineData(0.9999999999, "C")]
    public void The_point_drawn_decides(double drawn, string winner)
    {
        RandomSource.Next = () => drawn;
        var reward = Loot.RollForReward(Table(("A", 1, 1), ("B", 0, 1), ("C", 3, 1)), apply: false);
        Assert.Equal(winner, ((ResourceReward)reward!).resourceName);
    }

    [Fact]
    public void Odds_hold_over_many_rolls()
    {
        // The fixed seed makes the counts repeatable. The odds add up to 100, so about 1000, 3000
        // and 6000 are expected, and the ranges leave room for chance.
        var random = new Random(7);
        RandomSource.Next = random.NextDouble;
        var table = Table(("A", 10, 1), ("B", 30, 1), ("C", 60, 1));
        var counts = Loot.RollForRewards(table, 10_000, apply: false)
            .CountBy(reward => ((ResourceReward)reward).resourceName!)
            .ToDictionary();
        Assert.InRange(counts["A"], 900, 1100);
        Assert.InRange(counts["B"], 2850, 3150);
        Assert.InRange(counts["C"], 5800, 6200);
    }

    [Fact]
    public void What_was_open_shows_as_what_it_gave()
    {
        RandomSource.Next = () => 0.5;
        var table = new LootTableConfig
        {
            name = "Range",
            lootOdds = [new() { odds = 1, loot = new ResourceRangeLoot { resourceName = "Points", min = 5, max = 10 } }],
        };
        // From 5 to 10 there are six values, so a draw of 0.5 gives 5 + 3 = 8. Three rolls are
        // combined into one plain reward of 24, with the range replaced by what was granted.
        var rewards = Loot.RollForRewards(table, 3, apply: true, combine: true);
        Assert.Equal(24, Assert.IsType<ResourceReward>(Assert.Single(rewards)).amount);
        Assert.Equal(24, User.resources["Points"]);
    }

    [Fact]
    public void Ranges_reach_both_ends_and_never_wrap()
    {
        // Amounts this large do not fit into a 32-bit integer. The two draws are the ends of what
        // a generator returns, 0 and the largest double below 1, and they must reach min and max
        // exactly. Each Apply sets resourceGranted anew and does not add to it.
        var reward = new ResourceRangeReward { resourceName = "Points", min = 1e12, max = 2e12 };
        RandomSource.Next = () => 0;
        reward.Apply(3, displayMessage: false, null, 0);
        Assert.Equal(3e12, reward.resourceGranted);
        RandomSource.Next = () => 0.9999999999999999;
        reward.Apply(3, displayMessage: false, null, 0);
        Assert.Equal(6e12, reward.resourceGranted);

        // With max below min the range is empty: nothing is granted, and the list of the previous
        // Apply is gone.
        reward.max = 0;
        reward.Apply(1, displayMessage: false, null, 0);
        Assert.Equal(0, reward.resourceGranted);
        Assert.Empty(reward.GetAppliedRewards()!);
    }

    /// <summary>
    /// The modifier is added once for each index and not compounded: 10 * (1 + 0.5 * 2) = 20, where
    /// compounding would give 22.5. An index of 0 changes nothing, and -1 takes the odds down to 0.
    /// </summary>
    [Theory]
    [InlineData(0.5f, 2, 20)]
    [InlineData(0.5f, 0, 10)]
    [InlineData(-1f, 1, 0)]
    public void A_modifier_index_raises_and_lowers_odds(float modifier, int index, float odds) =>
        Assert.Equal(odds, new LootOddsConfig { odds = 10, modifier = modifier }.GetOdds(index));

    [Fact]
    public void What_the_player_has_enough_of_is_left_out()
    {
        // A draw of 0 picks the first entry that takes part, so Enough would win if it were not
        // left out.
        RandomSource.Next = () => 0;
        var table = Table(("Useful", 1, 1));
        table.lootOdds!.Insert(0, new LootOddsConfig { odds = 100, loot = new EnoughLoot() });
        Assert.Equal("Useful", RollName());

        // Now only the entry at its limit remains. The table counts as invalid, but with no
        // fallback table named it is rolled regardless. Once a fallback is indexed, that one is
        // rolled instead.
        table.lootOdds.RemoveAt(1);
        Assert.False(Loot.IsLootTableValid(table));
        Assert.Equal("Enough", RollName());
        var pockets = Table(("Button", 1, 1));
        Loot.IndexTables(new LootsConfig { lootTables = [pockets], lootTableNameFallback = pockets.name });
        Assert.Equal("Button", RollName());

        string? RollName() => ((ResourceReward)Loot.RollForReward(table, apply: false)!).resourceName;
    }

    [Fact]
    public void The_first_table_of_a_name_counts()
    {
        var first = Table(("A", 1, 1));
        // The table without a name is skipped but still counts as a position, so the duplicate is
        // reported at index 2.
        SetTables(new LootTableConfig(), first, Table(("B", 1, 1)));
        Assert.Same(first, Loot.GetLootTableConfig("Table"));
        Assert.Equal(
            [
                "Cannot add loot table config; lootTablaeName is not set",
                "Cannot add loot table config; duplicated entry for Table at index 2 in config lootTablaeName",
            ],
            Complaints);
        // Indexing an empty list has to drop the tables of the previous call.
        SetTables();
        Assert.Null(Loot.GetLootTableConfig("Table"));
    }

    [Fact]
    public void Rolls_multiply_and_a_refused_grant_shows_nothing()
    {
        SetTables(Table(("Points", 1, 1)));
        var reward = new LootTableReward { name = "Table", count = 3 };
        reward.Apply(2, displayMessage: false, null, 0);
        // Three rolls for each of the two grants make six, and the list keeps them as single
        // rewards.
        Assert.Equal(6, User.resources["Points"]);
        Assert.Equal("6", reward.LocalizeAmount(2));
        Assert.Equal(6, reward.GetAppliedRewards()!.Count);

        // The reward finds its table by name at each use, so it notices that the table is gone.
        // The second Apply must also clear the six rewards of the first.
        SetTables();
        Assert.False(reward.IsWithinLimit(1));
        reward.Apply(2, displayMessage: false, null, 0);
        Assert.Empty(reward.GetAppliedRewards()!);
    }

    /// <summary>
    /// The highest milestone at or below the level counts, whatever the order of the entries. Level
    /// 7 passes over 5, which has no reward, and falls back to 1; level 0 lies below all of them
    /// and gives a complaint.
    /// </summary>
    [Theory]
    [InlineData(0, null)]
    [InlineData(1, "A")]
    [InlineData(7, "A")]
    [InlineData(12, "C")]
    public void A_milestone_holds_until_the_next(int level, string? expected)
    {
        var loots = new LootsConfig
        {
            prestigeMilestones = new()
            {
                [10] = new ResourceReward { resourceName = "C" },
                [5] = null!,
                [1] = new ResourceReward { resourceName = "A" },
            },
        };
        Assert.Equal(expected, (loots.GetPrestigeMilestoneReward(level) as ResourceReward)?.resourceName);
        Assert.Equal(expected == null ? ["Failed to get IReward; missing data for prestige level 0"] : [], Complaints);
    }

    [Theory]
    [InlineData("Workers", "Workers")]
    [InlineData("WorkerCard", "WorkerCard")]
    [InlineData(null, "WorkerCard")]
    public void A_pack_promises_what_it_counts(string? tracked, string promised)
    {
        // Two rolls of 4 make 8 Points. They are not what the pack counts, so the full 10 are
        // still promised in the tracked resource, or in WorkerCard when none is named.
        var pack = new PackRewards { packSize = 10, resourceTracked = tracked, guaranteedRewardRolls = [new() { rolls = 2, reward = Points(4) }] };
        var shown = pack.GetPackRewardDatas().Cast<IResourceReward>().Select(reward => (reward.GetResourceName()!, reward.MinAmount()));
        Assert.Equal([("Points", 8.0), (promised, 10.0)], shown);
    }

    [Fact]
    public void A_pack_without_its_loot_ends_all_the_same()
    {
        // Each failed roll leaves the pack unfilled, so the filling needs a limit to come to an
        // end. There are three tries here, as many as 2.5 rounded up.
        var pack = new PackRewards { packSize = 2.5, resourceTracked = "Workers", extraRewardsLootTableName = "Gone" };
        pack.Apply(1, displayMessage: false, null, 0);
        Assert.Empty(pack.GetAppliedRewards()!);
        Assert.Equal(Enumerable.Repeat("Cannot roll for reward; loot table \"Gone\" is null.", 3), Complaints);
    }

    [Fact]
    public void Every_pack_that_was_paid_for_is_filled()
    {
        RandomSource.Next = () => 0;
        var pack = new PackRewards
        {
            packSize = 10,
            resourceTracked = "WorkerCard",
            guaranteedRewardRolls = [new() { rolls = 2, reward = new WorkerCardReward { workerName = "Nell", count = 3 } }],
            extraReward = new ResourceReward { resourceName = "Premium", amount = 5 },
            extraRewardsLootTableName = "Cards",
        };
        SetTables(new LootTableConfig { name = "Cards", lootOdds = [new() { odds = 1, loot = new CardLoot() }] });
        pack.Apply(2, displayMessage: false, null, 0);
        Assert.Equal(20, User.workers["Nell"].cards);
        Assert.Equal(10, User.resources["Premium"]);
    }

    [Fact]
    public void Merged_rewards_follow_the_others()
    {
        var other = new BundleReward();
        // The two amounts of Points become one reward of 150 at the end, behind the bundle that
        // cannot be merged.
        var merged = RewardHelper.CombineRewards([Points(100), other, Points(50)])!;
        Assert.Same(other, merged[0]);
        Assert.Equal(150, ((ResourceReward)merged[1]).amount);
    }

    [Fact]
    public void Every_bundle_is_rolled_anew_and_lists_all_that_it_gave()
    {
        // Each of the two bundles draws once: 0 gives 10, and 0.5 over the ten values from 10 to
        // 19 gives 15. A third draw would throw on the empty queue.
        var draws = new Queue<double>([0, 0.5]);
        RandomSource.Next = draws.Dequeue;
        var bundle = new BundleReward { rewards = [Points(4), new ResourceRangeReward { resourceName = "Points", min = 10, max = 19 }] };
        bundle.Apply(2, displayMessage: false, null, 0);
        Assert.Equal([4.0, 10, 4, 15], bundle.GetAppliedRewards()!.Cast<ResourceReward>().Select(reward => reward.amount));
        Assert.Equal(33, User.resources["Points"]);
    }

    [Fact]
    public void Nested_outcomes_come_behind_what_was_certain()
    {
        var (a, b) = (Points(1), Points(2));
        var bundle = new BundleReward { rewards = [a, new BundleReward { rewards = [b] }] };
        bundle.Apply(1, displayMessage: false, null, 0);
        var last = Points(3);
        // The plain reward moves ahead of the bundle that stood before it, and the inner bundle is
        // replaced by its content.
        Assert.Equal([last, a, b], RewardHelper.GetAppliedRewards([bundle, last]));
    }

    private static ResourceReward Points(double amount) => new() { resourceName = "Points", amount = amount };

    /// <summary>
    /// The name is the same for each table, so those made here collide once they are indexed
    /// together.
    /// </summary>
    private static LootTableConfig Table(params (string Name, float Odds, double Amount)[] entries) => new()
    {
        name = "Table",
        lootOdds = [.. entries.Select(entry => new LootOddsConfig
        {
            odds = entry.Odds,
            loot = new ResourceLoot { resourceName = entry.Name, amount = entry.Amount },
        })],
    };

    private static void SetTables(params LootTableConfig[] tables) => Loot.IndexTables(new LootsConfig { lootTables = [.. tables] });

    /// <summary>
    /// Loot that the player can take no more of; its reward still has a name, so a test can tell
    /// when it is rolled all the same.
    /// </summary>
    private sealed class EnoughLoot : BaseLoot
    {
        public override IReward GetReward() => new ResourceReward { resourceName = "Enough", amount = 1 };

        public override bool IsLimited() => true;

        public override bool HasReachedLimit() => true;
    }

    private sealed class CardLoot : BaseLoot
    {
        public override IReward GetReward() => new WorkerCardReward { workerName = "Nell", count = 2 };
    }
}
