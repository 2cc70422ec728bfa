using Moonforge.Economy;
using Moonforge.Rules;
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
    [InlineData(0)]
    [InlineData(double.NaN)]
    public void Changes_by_nothing_are_refused(double delta)
    {
        User.resources["Points"] = 10;
        Wallet.ModifyResourceAmount("Points", delta);
        Assert.Equal(10, User.resources["Points"]);
        Assert.Equal(["Cannot modify resource amount; delta is zero."], Complaints);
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
