using Moonforge.Collections;
using Moonforge.Economy;
using Moonforge.Rules;
using Moonforge.Tests.Harness;

namespace Moonforge.Tests.Collections;

public sealed class CraftingTests : GameTest
{
    private readonly DataFiles _data;

    public CraftingTests()
    {
        _data = new();
        _data.TakeShippedSettings();
        _data.Write("data/config/CraftingConfig.json", """
            {
                "craftOrder": [
                    { "resource": "CraftingToken", "craftRecipeType": "Resource" },
                    { "resource": "UpgradeToken", "craftRecipeType": "Ability", "prereqs": [{ "$type": "DisabledPrerequisite" }] }
                ],
                "recipes": [
                    {
                        "name": "Hammer", "recipeType": "Resource", "maxTiers": 5, "useTierCosts": true, "useTierRewards": true,
                        "tierCosts": {
                            "1": [{ "$type": "ResourceCost", "resourceName": "CraftingToken", "amount": 15 }],
                            "3": [{ "$type": "ResourceCost", "resourceName": "CraftingToken", "amount": 60 }]
                        },
                        "tierRewards": {
                            "1": [{ "$type": "ResourceReward", "resourceName": "Workers", "amount": 1 }],
                            "4": [{ "$type": "ResourceReward", "resourceName": "Workers", "amount": 10 }]
                        }
                    },
                    null,
                    { "name": "Hammer" },
                    {
                        "name": "Rush", "recipeType": "Ability",
                        "costs": [{ "$type": "ResourceCost", "resourceName": "UpgradeToken", "amount": 3 }],
                        "rewards": [{ "$type": "AbilityReward", "abilityName": "Rush", "duration": 60 }]
                    }
                ]
            }
            """);
        Bench.StartSteps(Bench.PreInitialize());
        Frames(3);
    }

    private static CraftingManager Bench => CraftingManager.instance;

    private static CraftingRecipeConfig Hammer => Bench.GetCraftingRecipeConfig("Hammer")!;

    [Fact]
    public void Every_tier_is_paid_and_the_next_ones_reward_comes_as_often()
    {
        Assert.Equal(["Cannot add crafting recipe; it has no name.", "Cannot add crafting recipe; Hammer is there already."], Complaints);
        Entries.Clear();
        User.resources["CraftingToken"] = 149;
        Assert.Equal(3, Hammer.GetPurchaseableCount());
        Assert.Equal(0, Bench.CraftRecipe(Hammer, 4));
        Assert.Equal(3, Bench.CraftRecipe(Hammer, 3));
        Assert.Equal((59, 3), (User.resources["CraftingToken"], User.resources["Workers"]));

        User.resources["CraftingToken"] = 1000;
        Assert.Equal(2, Hammer.GetPurchaseableCount());
        Assert.Equal(0, Bench.CraftRecipe(Hammer, 3));
        Assert.Equal(2, Bench.CraftRecipe(Hammer, 2));
        Assert.Equal((880, 23), (User.resources["CraftingToken"], User.resources["Workers"]));

        Assert.True(Bench.IsCraftingRecipeMaxOut("Hammer"));
        Assert.Equal(0, Bench.CraftRecipe(Hammer, 1));
        Assert.Equal(10, Hammer.GetRewards(0)!.OfType<ResourceReward>().Single().amount);
        Assert.Equal(
            [
                "CraftingManager: Unable to cover recipe costs.",
                "CraftingManager: Unable to craft recipe, only 2 tiers left.",
                "CraftingManager: Unable to craft recipe, only 0 tiers left.",
            ],
            Complaints);
    }

    [Fact]
    public void A_boosts_effects_add_up_craft_by_craft_without_counting_them_one_by_one()
    {
        AbilityManager.instance.Configure(new AbilitiesConfig
        {
            abilities = [new() { name = "Rush", effects = [new AdditiveTraitEffect { trait = "Speed", amount = 2 }] }],
        });
        var rush = Bench.GetCraftingRecipeConfig("Rush")!;
        Assert.Equal(0, GetSpeed(0));
        User.counters["CraftingRecipe_Rush"] = 1_000_000_000;
        Assert.Equal(2_000_000_010.0, GetSpeed(5));
        Assert.Equal([6.0], rush.GetCosts(2)!.Cast<ResourceCost>().Select(cost => cost.GetAmount()));
        Assert.Equal(3.0, ((ResourceCost)rush.costs![0]).GetAmount());

        User.resources["UpgradeToken"] = 1e11;
        Bench.CraftRecipe(rush, 2_000_000_000);
        Assert.Equal(int.MaxValue, Bench.GetCraftingRecipeCounter("Rush"));

        double GetSpeed(int count) => ((AdditiveTraitEffect)rush.GetAbilityEffectsForUIDisplay(count)!.Single()).amount;
    }

    [Fact]
    public void The_bench_knows_its_pages_and_how_much_is_made_at_once()
    {
        Assert.Equal(["CraftingToken"], Bench.GetEnableCraftResources()!.Select(entry => entry.resource));
        Assert.True(Bench.IsCraftRecipeTypeEnabled(CraftRecipeType.Resource));
        Assert.False(Bench.IsCraftRecipeTypeEnabled(CraftRecipeType.Ability));
        Assert.Equal(CraftRecipeType.Ability, Bench.GetCraftResourceType("UpgradeToken"));
        var amounts = new List<int>();
        for (var i = 0; i < 7; i++, Bench.IncrementCraftAmount())
            amounts.Add(Bench.craftAmount);
        Assert.Equal([1, 5, 50, 100, 500, CraftingManager.CRAFT_MAX, 1], amounts);
    }

    public override void Dispose()
    {
        base.Dispose();
        _data.Dispose();
    }
}
