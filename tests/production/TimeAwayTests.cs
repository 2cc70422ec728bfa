using Moonforge.Economy;
using Moonforge.Production;
using Moonforge.Rules;

namespace Moonforge.Tests.Production;

/// <summary>What a town makes in a time that nobody plays.</summary>
public sealed class TimeAwayTests : WorkshopTest
{
    private static readonly string[] s_town = ["Gate", "Lodge", "Mill", "Kiln"];

    [Fact]
    public void Time_away_counts_half_and_collected_goods_once()
    {
        OpenWorkshops(s_town);
        Points = 7;

        var gains = Idle.AccelerateProductionByTime(Now - 100, 100, letBonusExpire: true, applyTimeWarp: true, applyOfflinePenalty: true);

        Assert.Equal([new("Points", 1000)], gains);
        Assert.Equal(1007, Points);
        Assert.Equal((250, 750, 1000), (Count("InvestmentCollect_Mill"), Count("InvestmentCollect_Kiln"), Count("InvestmentCollect_All")));
        Assert.Empty(Complaints);
    }

    /// <summary>Ten seconds, in which mill and kiln make 50 and 150, the porters carry up to 1000 and the gate sells 400.</summary>
    [Theory]
    [InlineData("Mill Kiln Lodge Gate", 1000, 0, 50, 150, 600, 400)]
    [InlineData("Kiln Lodge Gate", 500, 0, 0, 0, 250, 400)]
    [InlineData("Kiln Lodge Gate", 0, 10000, 0, 9816, 0, 333)]
    [InlineData("Mill Kiln Lodge", 0, 0, 0, 0, 200, 0)]
    [InlineData("Mill Kiln Gate", 0, 0, 50, 150, 0, 0)]
    [InlineData("Gate", 0, 0, 0, 0, 0, 0)]
    public void Whoever_is_slowest_holds_the_goods_up(
        string automated, double mill, double kiln, double millThen, double kilnThen, double lodgeThen, double sold)
    {
        OpenWorkshops(s_town);
        foreach (var name in s_town)
            User.investments[name].automated = automated.Contains(name);
        (User.investments["Mill"].storage, User.investments["Kiln"].storage, Points) = (mill, kiln, 0);

        Idle.ProcessTimeWarp(10, displayDialog: false);

        Assert.Equal(
            (millThen, kilnThen, lodgeThen, sold),
            (User.investments["Mill"].storage, User.investments["Kiln"].storage, User.investments["Lodge"].storage, Points));
    }

    [Fact]
    public void Buildings_that_were_never_bought_are_no_matter()
    {
        OpenWorkshops("Mill");
        var gains = Idle.AccelerateProductionByTime(Now - 100, 100, letBonusExpire: true, applyTimeWarp: true, applyOfflinePenalty: true);
        Assert.Equal([new("Points", 0)], gains);
        Assert.Equal(["Mill"], User.investments.Keys);
        Assert.Equal(250, User.investments["Mill"].storage);
        Assert.Empty(Complaints);
    }

    /// <summary>Of a longer time away, the first hundred seconds are credited.</summary>
    [Theory]
    [InlineData(100, 60, 20 * 40 + 30 * 20)]
    [InlineData(100, 0, 50 * 40)]
    [InlineData(900, 500, 50 * 40)]
    public void A_boost_counts_until_it_ran_out(int away, int endedBefore, double expected)
    {
        OpenWorkshops(s_town);
        var abilities = AbilityManager.instance;
        abilities.StartSteps(abilities.PreInitialize());
        User.abilities["AdInvestmentBonus"] = new AbilityModel { endTime = Now - endedBefore };

        var gains = Idle.AccelerateProductionByTime(Now - away, 100, letBonusExpire: true, applyTimeWarp: true, applyOfflinePenalty: true);

        Assert.Equal(expected, gains!["Points"]);
        Assert.Equal(20, Buildings.GetInvestmentCurrentCapacity("Mill"));
    }

    [Fact]
    public void What_comes_by_itself_is_paid_once_and_in_a_preview_not_at_all()
    {
        OpenWorkshops();
        User.resourceGenerators["Workers"] = new ResourceGeneratorModel { generatorTime = 500 };
        User.resources["Workers"] = 0;

        var preview = Idle.AccelerateProductionByTime(0, 800, letBonusExpire: false, applyTimeWarp: false, applyOfflinePenalty: true);
        Assert.Equal((2, 0, 500), (preview!["Workers"], User.resources["Workers"], User.resourceGenerators["Workers"].generatorTime));
        var gains = Idle.AccelerateProductionByTime(0, 800, letBonusExpire: false, applyTimeWarp: true, applyOfflinePenalty: true);
        Assert.Equal((2, 2, 100), (gains!["Workers"], User.resources["Workers"], User.resourceGenerators["Workers"].generatorTime));

        TraitManager.instance.AddTraitMultiplier("ResourceGeneratorInterval_Workers", new TraitModifier("Frost", 0));
        Idle.AccelerateProductionByTime(0, 800, letBonusExpire: false, applyTimeWarp: true, applyOfflinePenalty: true);
        Assert.Equal((2, 100), (User.resources["Workers"], User.resourceGenerators["Workers"].generatorTime));
    }

    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 0)]
    public void Skipped_hours_are_played_or_only_paid(bool advanceTime, double progress)
    {
        OpenWorkshops(s_town);
        Points = 0;
        var reward = new TimeWarpReward { period = 1001, advanceTime = advanceTime };
        Assert.Equal(20020, reward.GetPotentialResources()["Points"]);

        reward.Apply(3, displayMessage: false, null, 0);

        Assert.Equal((60060, progress), (Points, User.investments["Mill"].progress));
        Assert.Equal(60060, reward.GetAppliedRewards()!.OfType<ResourceReward>().Single(given => given.resourceName == "Points").amount);
        Assert.True(reward.TryCombine(new TimeWarpReward { period = 99 }, out var sum));
        Assert.Equal(1100, ((TimeWarpReward)sum).period);
    }

    /// <summary>The earnings go with the cycle, a second later.</summary>
    [Theory]
    [InlineData(400, 3600, true)]
    [InlineData(100, 3600, false)]
    [InlineData(400, -3600, false)]
    public void A_welcome_is_for_whoever_was_away_and_keeps_what_came_in(int seconds, int cycleEnd, bool isWorthIt)
    {
        Data.Write("data/config/prestige/Craters.json", """
            [{ "name": "First", "investments": [{ "name": "Mill" }], "prestigeCycleConfigs": [{ "activeInvestments": ["Mill"], "cyclePeriod": 7200 }] }]
            """);
        OpenWorkshops("Mill");
        Prestige.SetCycleStartTimestamp(1, Now + cycleEnd - 7200);
        Assert.Equal(isWorthIt, Idle.IsWorthAWelcome(new() { ["Points"] = 5 }, seconds));
    }

    [Fact]
    public void A_bonus_for_the_next_crater_reads_as_it_will_count()
    {
        Data.Write("data/config/prestige/Craters.json", """[{ "name": "First", "districtProductionMultiplier": 16, "investments": [] }]""");
        OpenWorkshops();
        var reward = new ProductionBonusReward { amount = 0.25f };
        reward.Apply(2, displayMessage: false, null, 0);
        Assert.Equal(0.5f, User.prestigeModel.productionBonusPending);
        Assert.Equal("4x", reward.LocalizeAmount(1));
    }
}
