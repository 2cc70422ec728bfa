using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Rules;
using Moonforge.Tests.Harness;

namespace Moonforge.Tests.Economy;

public class RewardTests : GameTest
{
    [Fact]
    public void What_lacks_a_setting_gives_nothing_and_says_what_is_missing()
    {
        var (lumen, range) = (new ResourceReward { resourceName = "Points" }, new ResourceRangeReward { resourceName = "Points", min = 5, max = 5 });
        foreach (var (reward, field) in new (BaseReward, string)[]
        {
            (new ResourceReward { amount = 1 }, "resourceName"),
            (lumen, "amount"),
            (range, "max"),
            (new PackReward(), "reward"),
            (new PackReward { reward = lumen, count = 0 }, "count"),
            (new LootTableReward(), "name"),
            (new LootTablesReward(), "rolls"),
            (new AbilityReward { duration = 60 }, "abilityName"),
        })
        {
            Entries.Clear();
            reward.Apply(1, displayMessage: true, null, 0);
            Assert.Equal($"Cannot apply {reward.GetType().Name}; \"{field}\" field is not set.", Complaints.First());
            Assert.Empty((reward as BaseIndeterminateReward)?.GetAppliedRewards() ?? []);
        }
        Assert.Empty(User.resources);
    }

    [Fact]
    public void Like_rewards_merge_within_a_game_mode_and_larger_ones_come_first()
    {
        var merged = RewardHelper.CombineRewards(
            [Resource("Points", 5), Resource("Points", 7, GameMode.Default), Resource("Workers", 40), Resource("Points", 6)], sort: true)!;
        Assert.Equal([40.0, 11, 7], merged.Cast<ResourceReward>().Select(reward => reward.amount));
    }

    [Fact]
    public void Kinds_are_sorted_each_by_itself()
    {
        var (bundle, range) = (new BundleReward(), new ResourceRangeReward { resourceName = "Points" });
        var (few, many, most) = (Resource("Points", 1), Resource("Points", 8), Resource("Points", 9));
        Assert.Equal([most, many, few, bundle, range], RewardHelper.SortRewards([few, bundle, many, range, most]));
    }

    [Theory]
    [InlineData("Premium", 2.5, 2)]
    [InlineData("Premium", 3.7, 4)]
    [InlineData("Points", 250, 10)]
    [InlineData("Points", 0.4, null)]
    [InlineData("CityCoin", 5, null)]
    public void Few_sprites_stand_for_many(string name, double amount, int? sprites)
    {
        SpriteManager.instance.StartSteps(SpriteManager.instance.Initialize());
        Assert.Equal(sprites, RewardHelper.GetDooberConfig(Resource(name, amount), null)?.amount);
    }

    [Fact]
    public void A_pack_fits_when_all_that_is_in_it_fits()
    {
        var pack = new PackReward { reward = new CappedReward(), count = 5 };
        Assert.Equal(9, RewardHelper.GetRewardLimits([new LootTableReward(), pack, Resource("Points", 1)]));
        Assert.True(RewardHelper.WithinRewardLimits([pack], 1));
        Assert.False(RewardHelper.WithinRewardLimits([pack], 2));
        Assert.False(new RewardLimitPrerequisite { limitedReward = pack, applicationCount = 2 }.Check());
        Assert.Equal(int.MaxValue, RewardHelper.GetRewardLimits([Resource("Points", 1)]));
    }

    private static ResourceReward Resource(string name, double amount, GameMode gameMode = GameMode.None) =>
        new() { resourceName = name, amount = amount, gameMode = gameMode };

    private sealed class CappedReward : BaseReward, ILimitedReward
    {
        public int GetLimit() => 9;

        public int GetCurrentCount() => 0;

        public bool IsWithinLimit(int applicationCount) => applicationCount <= GetLimit();
    }
}
