using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Rules;
using Moonforge.Session;
using Moonforge.Tests.Harness;

namespace Moonforge.Tests.Economy;

public class ResourceTests : GameTest
{
    private static ResourceManager Wallet => ResourceManager.instance;

    [Fact]
    public void Fractions_are_stored_but_never_read()
    {
        User.resources["Points"] = 10.7;
        Assert.Equal(10, Wallet.GetResourceAmount("Points"));
        Wallet.ModifyResourceAmount("Points", 0.5);
        Assert.Equal(10.5, User.resources["Points"]);
        Wallet.ModifyResourceAmount("Points", 1);
        Assert.Equal(11, User.resources["Points"]);
    }

    [Fact]
    public void Overspending_empties_the_purse_and_still_counts()
    {
        AddResource(new ResourceConfig { name = "Points", tags = [ResourceTag.TRACK_SPEND] });
        User.resources["Points"] = 10;
        var told = new List<(string, double)>();
        ResourceManager.resourceAmountModifiedEvent += Listen;
        Wallet.ModifyResourceAmount("Points", -15);
        ResourceManager.resourceAmountModifiedEvent -= Listen;

        Assert.Equal(0, User.resources["Points"]);
        Assert.Equal(15, Wallet.GetResourceCareerSpent("Points"));
        Assert.Equal([("Points", -15.0)], told);

        void Listen(string name, double delta) => told.Add((name, delta));
    }

    [Theory]
    [InlineData(100)]
    [InlineData(double.PositiveInfinity)]
    public void An_endless_purse_that_pays_stays_endless(double price)
    {
        User.resources["Points"] = double.PositiveInfinity;
        Assert.True(new ResourceCost { resourceName = "Points", amount = price }.TryDeduct());
        Assert.Equal(double.PositiveInfinity, User.resources["Points"]);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(double.NaN)]
    public void Changes_by_nothing_are_refused(double delta)
    {
        User.resources["Points"] = 10;
        Wallet.ModifyResourceAmount("Points", delta);
        Assert.Equal(10, User.resources["Points"]);
        Assert.Equal(["Cannot modify resource amount; delta is zero."], Complaints);
    }

    [Theory]
    [InlineData(true, ResourceTag.TRACK_BOUGHT, 0, 5)]
    [InlineData(true, ResourceTag.EVENT, 5, 0)]
    [InlineData(false, ResourceTag.TRACK_BOUGHT, 5, 0)]
    public void What_was_bought_counts_apart_where_that_is_asked_for(bool isBought, string tag, double earned, double bought)
    {
        AddResource(new ResourceConfig { name = "Premium", tags = [tag] });
        Wallet.ModifyResourceAmount("Premium", 5, isBought);
        Assert.Equal(earned, Wallet.GetResourceCareerEarned("Premium"));
        Assert.Equal(bought, Wallet.GetResourceCareerBought("Premium"));
    }

    /// <summary>No event has run yet, so there is nothing that holds its balances.</summary>
    [Fact]
    public void An_event_shares_the_balances_of_the_main_game_or_has_its_own()
    {
        AddResource(new ResourceConfig { name = "CityCoin", gameMode = GameMode.Default });
        Wallet.ModifyResourceAmount("CityCoin", 5, gameMode: GameMode.UserEvent);
        Assert.Equal(5, User.resources["CityCoin"]);
        Wallet.ModifyResourceAmount("Points", 5, gameMode: GameMode.UserEvent);
        Assert.Equal(0, Wallet.GetResourceAmount("Points", GameMode.UserEvent));
        Assert.Equal(0, Wallet.GetResourceCareerEarned("Points"));
        Assert.Equal(["Cannot modify resource amount; user is null."], Complaints);
    }

    /// <summary>It happens for every drop of light that is sold.</summary>
    [Fact]
    public void Earning_makes_no_garbage()
    {
        AddResource(new ResourceConfig { name = "Points" });
        Wallet.ModifyResourceAmount("Points", 1);
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 100; i++)
            Wallet.ModifyResourceAmount("Points", 1);
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
    }

    [Fact]
    public void Later_records_take_the_place_of_earlier_ones()
    {
        using var data = new DataFiles();
        data.Write("data/config/ResourcesConfig.json", """
            { "resources": [
              { "name": "Points" },
              { "tags": ["Event"] },
              { "name": "Workers", "generator": { "bonus": 1, "interval": 60 } },
              { "name": "Points", "tags": ["Event"] }
            ] }
            """);
        Wallet.StartSteps(Wallet.PreInitialize());
        Frames(2);
        Assert.Equal(["Points", "Workers"], Wallet.resourceConfigs.Select(record => record.name));
        Assert.Equal(["Points"], Wallet.GetResourceNamesWithTag(ResourceTag.EVENT));
        Assert.Equal(["Workers"], Wallet.generatedResourceNames);
        Assert.Equal(["Cannot add resource config; name is not set"], Complaints);
    }

    [Fact]
    public void A_new_crater_begins_with_the_balances_of_a_new_player()
    {
        using var data = new DataFiles();
        data.Write("data/config/SessionConfig.json", """{ "defaultUser": { "resources": { "Points": 5 } } }""");
        SessionManager.instance.StartSteps(SessionManager.instance.PreInitialize());
        User.resources = new() { ["Points"] = 700, ["Workers"] = 30, ["Premium"] = 9 };
        Wallet.ResetResourceCounts(["Points", "Workers", "CityCoin"]);
        Assert.Equal(new() { ["Points"] = 5, ["Workers"] = 0, ["Premium"] = 9 }, User.resources);
        Assert.Equal(["Cannot reset resource for CityCoin; resources does not contains resource name"], Complaints);
    }

    [Fact]
    public void Effects_hold_while_the_conditions_do()
    {
        var trait = new Trait("Speed", 10);
        TraitManager.instance.AddTrait(trait);
        AddResource(new ResourceConfig
        {
            name = "Luck",
            prereqs = [new ResourceAmountPrerequisite { resourceName = "Luck", amount = 1 }],
            effects = [new MultiplyTraitEffect { trait = "Speed", multiple = 2 }],
        });
        Assert.Equal(10, trait.traitValue);
        Wallet.ModifyResourceAmount("Luck", 3);
        Assert.Equal(20, trait.traitValue);
        Wallet.ModifyResourceAmount("Luck", -3);
        Assert.Equal(10, trait.traitValue);
    }

    private static void AddResource(ResourceConfig record) => Wallet.resourceConfigsByName[record.name!] = record;
}
