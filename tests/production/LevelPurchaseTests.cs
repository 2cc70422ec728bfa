using Moonforge.Economy;
using Moonforge.Production;
using Moonforge.Rules;

namespace Moonforge.Tests.Production;

public sealed class LevelPurchaseTests : WorkshopTest
{
    private readonly List<string> _told = [];

    public LevelPurchaseTests()
    {
        Data.Write("data/config/LootsConfig.json", """
            { "investmentPurchaseReward": { "Generator": { "$type": "ResourceReward", "resourceName": "Premium", "amount": 2 } } }
            """);
        InvestmentManager.investmentPurchasedEvent += Tell;
    }

    [Fact]
    public void Levels_cost_more_and_more_and_bring_milestones_and_ranks()
    {
        OpenWorkshops();
        Points = 1000;
        User.resources["Premium"] = 0;

        Assert.True(Buildings.PurchaseInvestment("Mill", 1));
        Assert.Equal(990, Points);
        Frames();
        // 15, 23, 34 and 51.
        Assert.Equal(123, Buildings.GetInvestmentPurchaseCost("Mill", 4));
        Assert.True(Buildings.PurchaseInvestment("Mill", 4));

        Assert.Equal((867, 4), (Points, User.resources["Premium"]));
        Assert.Equal(["Mill: 0 rewards, unlocked", "Mill: 2 rewards, ranked up"], _told);
        Assert.Equal((5, 5, 5), (Count("InvestmentPurchase_Mill"), Count("InvestmentPurchase_Type_Generator"), Count("InvestmentPurchase_All")));
        Assert.Equal(1, Count("InvestmentRank_Mill"));
        Assert.Equal(2, User.counters["InvestmentUnlocks_Mill"]);
    }

    [Fact]
    public void What_can_t_be_bought_changes_nothing()
    {
        OpenWorkshops("Mill");
        Points = 14;

        Assert.False(Buildings.PurchaseInvestment("Mill", 1));
        Assert.False(Buildings.PurchaseInvestment("Mill", 10));
        Assert.False(Buildings.PurchaseInvestment("Shed", 1));

        Assert.Equal((14, 1), (Points, Buildings.GetInvestmentLevel("Mill")));
        Assert.Contains("Buying 10 Mill will break the max of 10.", Complaints);
        Assert.Contains("investment config for Shed is null.", Complaints);
        Assert.Empty(_told);
    }

    [Fact]
    public void A_first_level_can_be_free()
    {
        OpenWorkshops();
        Points = 0;
        Assert.True(Buildings.PurchaseInvestment("Gate", 1));
        Assert.False(Buildings.PurchaseInvestment("Gate", 1));
        Assert.DoesNotContain("Cannot modify resource amount; delta is zero.", Complaints);
    }

    [Theory]
    [InlineData(9, 1, 0)]
    [InlineData(37, 1, 1)]
    [InlineData(38, 1, 2)]
    [InlineData(100000, 1, 4)]
    [InlineData(100000, 5, 5)]
    [InlineData(100000, 10, 0)]
    public void As_much_as_possible_stops_at_the_next_rank(double points, int level, int levels)
    {
        OpenWorkshops("Mill");
        User.investments["Mill"].level = level;
        Points = points;
        Assert.Equal(levels, Buildings.GetMaxPurchasableInvestmentLevels("Mill"));
    }

    [Fact]
    public void What_can_be_paid_follows_the_wallet()
    {
        OpenWorkshops("Mill");
        foreach (var (points, levels) in new[] { (38, 2), (71, 2), (72, 3), (14, 0), (15, 1) })
        {
            Points = points;
            Assert.Equal(levels, TraitUtil.GetInvestmentCostTrait("Mill")!.GetMaxPurchasableLevels());
        }
    }

    [Fact]
    public void A_workshop_runs_by_itself_once_its_worker_is_ready_and_paid()
    {
        OpenWorkshops("Mill");
        User.investments["Mill"].automated = false;
        Points = 60;
        Assert.False(Buildings.UnlockAutomation("Mill"));
        Workers.ModifyWorkerCards("Ann", 1);

        Assert.True(Buildings.UnlockAutomation("Mill"));

        Assert.Equal(10, Points);
        Assert.True(Buildings.IsAutomationUnlocked("Mill"));
        Assert.Equal((1, 1), (Count("InvestmentAutomate_Mill"), Count("InvestmentAutomate_Type_Generator")));
        Assert.False(Buildings.CanUnlockAutomation("Mill"));
        Assert.Equal(["Cannot unlock automation for Mill."], Complaints);
    }

    [Fact]
    public void A_town_that_begins_anew_keeps_only_what_is_permanent()
    {
        OpenWorkshops("Mill", "Kiln");
        User.investments["Kiln"].storage = 50;
        Buildings.IncrementBuyAmountIndex();
        Assert.Equal(InvestmentManager.BUY_MAX, Buildings.buyAmount);

        Buildings.ResetInvestments();

        Assert.Equal(["Kiln"], User.investments.Keys);
        Assert.Equal((1, 0, false), (User.investments["Kiln"].level, User.investments["Kiln"].storage, User.investments["Kiln"].automated));
        Assert.Equal(1, Buildings.buyAmount);
    }

    public override void Dispose()
    {
        InvestmentManager.investmentPurchasedEvent -= Tell;
        base.Dispose();
    }

    private void Tell(string investmentName, List<IReward>? rewards, bool rankedUp, bool unlocked) => _told.Add(
        $"{investmentName}: {rewards?.Count ?? 0} rewards{(rankedUp ? ", ranked up" : "")}{(unlocked ? ", unlocked" : "")}");
}
