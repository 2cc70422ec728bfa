using Moonforge.Economy;
using Moonforge.Production;
using Moonforge.Rules;

namespace Moonforge.Tests.Production;

/// <summary>How fast buildings work, and where the goods go.</summary>
public sealed class WorkTests : WorkshopTest
{
    [Fact]
    public void Levels_ranks_workers_and_crafted_upgrades_multiply_speed_and_load()
    {
        OpenWorkshops("Mill");
        Points = 1e6;
        Buildings.PurchaseInvestment("Mill", 5);
        Frames();
        Assert.Equal((10 * 6 * 2 + 1, 20 * 6 * 3), ReadMill());
        Assert.Equal(360 / 121.0, Buildings.GetInvestmentCurrentTime("Mill"));

        Workers.ModifyWorkerCards("Ann", 1);
        Frames();
        Assert.Equal((10 * 6 * 2 * 2 + 1, 20 * 6 * 3 * 2), ReadMill());

        var upgrade = new InvestmentProductionTraitReward { investmentName = "Mill", multiplier = 2 };
        Assert.Equal("x2", upgrade.LocalizeAmount(1));
        upgrade.Apply(1, displayMessage: false, null, 0);
        upgrade.Apply(1, displayMessage: false, null, 0);
        Frames();
        Assert.Equal((10 * 6 * 2 * 2 * 4 + 1, 20 * 6 * 3 * 2 * 4), ReadMill());
        Assert.Equal("x6", upgrade.LocalizeAmount(1));
    }

    [Fact]
    public void What_is_taken_from_a_storage_counts_as_collected()
    {
        OpenWorkshops("Mill");
        Buildings.OverrideInvestmentStorage("Mill", 100);
        Assert.Equal(60, Buildings.ModifyInvestmentStorage("Mill", -40));
        Buildings.OverrideInvestmentStorage("Mill", 0);
        Assert.Equal((40, 40, 40), (Count("InvestmentCollect_Mill"), Count("InvestmentCollect_Type_Generator"), Count("InvestmentCollect_All")));
    }

    [Fact]
    public void The_wallet_is_the_storage_of_what_nobody_carries()
    {
        WriteBoard("Gate", "Lodge", "Mill", "Kiln", "Well");
        OpenWorkshops("Well");
        User.resources["Workers"] = 7;
        var told = new List<double>();
        InvestmentManager.investmentStorageModifiedEvent += Tell;

        Buildings.ModifyInvestmentStorage("Well", 5);
        Buildings.OverrideInvestmentStorage("Well", 0);
        ResourceManager.instance.ModifyResourceAmount("Workers", -2);
        InvestmentManager.investmentStorageModifiedEvent -= Tell;

        Assert.Equal((10, 10), (Buildings.GetInvestmentStorage("Well"), User.resources["Workers"]));
        Assert.Equal([5, 5, 0, -2], told);

        void Tell(string name, double delta) => told.Add(delta);
    }

    /// <summary>The mill's load takes two seconds.</summary>
    [Theory]
    [InlineData(true, 0.5, 3, 1.5, 1)]
    [InlineData(true, 0.5, 1, 1.5, 0)]
    [InlineData(false, 0.5, 3, 2, 0)]
    public void Skipped_time_moves_the_loads_on(bool automated, double progress, int seconds, double expected, int told)
    {
        OpenWorkshops("Mill");
        (User.investments["Mill"].automated, User.investments["Mill"].progress) = (automated, progress);
        var finished = new List<string>();
        InvestmentManager.onInvestmentAccelerateProductionByTimePeriod += finished.Add;
        Idle.ProcessTimeWarp(seconds, displayDialog: false);
        InvestmentManager.onInvestmentAccelerateProductionByTimePeriod -= finished.Add;

        Assert.Equal(expected, User.investments["Mill"].progress);
        Assert.Equal(told, finished.Count);
    }

    [Fact]
    public void A_load_that_takes_no_time_never_moves()
    {
        OpenWorkshops("Mill");
        User.investments["Mill"].progress = 1;
        TraitManager.instance.AddTraitMultiplier("InvestmentSpeed_Mill", new TraitModifier("Frost", 0));
        Idle.ProcessTimeWarp(100, displayDialog: false);
        Assert.Equal(1, User.investments["Mill"].progress);
    }

    [Fact]
    public void Conditions_ask_for_levels_places_and_automation()
    {
        OpenWorkshops("Mill", "Well");
        User.investments["Mill"].level = 5;
        var level = new InvestmentLevelPrerequisite { name = "Mill", level = 6 };
        Assert.False(level.Check());
        Assert.True(level.TryValidate());
        Assert.Equal(6, User.investments["Mill"].level);
        Assert.False(new InvestmentLevelPrerequisite { name = "Mill" }.Check());

        Assert.True(new InvestmentActivePrerequisite { name = "Mill" }.Check());
        Assert.False(new InvestmentActivePrerequisite { name = "Well" }.Check());
        Assert.True(new InvestmentAutomationPrerequisite { name = "Mill", automated = true }.Check());
        Assert.True(new InvestmentTypeAutomationPrerequisite { type = InvestmentType.Generator }.Check());
        Assert.True(new InvestmentTypeAutomationPrerequisite { type = InvestmentType.Generator, automated = true }.Check());
        Assert.False(new InvestmentTypeAutomationPrerequisite { type = InvestmentType.Seller, automated = true }.Check());
    }

    private static (double, double) ReadMill() =>
        (Buildings.GetInvestmentCurrentProductionSpeed("Mill"), Buildings.GetInvestmentCurrentCapacity("Mill"));
}
