using Moonforge.Collections;
using Moonforge.Content;
using Moonforge.Economy;
using Moonforge.Prestige;
using Moonforge.Rules;
using Moonforge.Tests.Harness;
using Moonforge.Tutorials;
using Moonforge.Views;

namespace Moonforge.Tests.Collections;

/// <summary>Crafts and draws by taps, where the largest vault is.</summary>
public sealed class WorkbenchTests : StartedGameTest
{
    public WorkbenchTests()
    {
        StartGame();
        User!.prestigeModel!.prestigeLevel = 9;
        PrestigeManager.instance.RefreshActiveLevel();
        Frames(80);
    }

    private static EventCraftingDialog Bench => (EventCraftingDialog)Dialog!;

    private static CraftingRecipeCell Recipe => Bench.craftRecipeCellLayout!.GetCell(0)!;

    [Fact]
    public void Each_tier_costs_what_the_recipe_says()
    {
        Own("CraftingToken", 80);
        Open();
        Assert.Equal(["0 / 3", "Porters' Lodge", "15", "x2", "Hammer x1"], ReadRecipe());
        Player.Tap("CraftRecipeCellLayout/CraftButton");
        // That costs 60 by now, which nobody can have read.
        Player.Tap("CraftRecipeCellLayout/CraftButton");
        Frames(30);
        Assert.Equal(["1 / 3", "Porters' Lodge", "60", "x4", "Hammer x1"], ReadRecipe());
        Player.Tap("CraftRecipeCellLayout/CraftButton");
        Frames(30);
        Assert.Equal((5, 2), (Balance("CraftingToken"), CraftingManager.instance.GetCraftingRecipeCounter("BetterPorterLodge")));
        // The third would be 150.
        Player.Tap("CraftRecipeCellLayout/CraftButton");
        Assert.Equal(5, Balance("CraftingToken"));
        Own("CraftingToken", 150);
        Frames(2);
        Player.Tap("CraftRecipeCellLayout/CraftButton");
        Frames(30);
        Assert.Equal(0, Balance("CraftingToken"));
        Assert.Equal(["3 / 3", "Porters' Lodge", "Highest level"], ReadRecipe());
        Assert.Empty(Errors);
    }

    /// <summary>Twice an hour.</summary>
    [Fact]
    public void A_vault_is_full_again_when_its_time_is_over()
    {
        var vault = new GachaBoxConfig
        {
            name = "Cellar",
            completionRefillLimit = 2,
            period = 3600,
            completionItem = new() { name = "Crown", reward = new ResourceReward { resourceName = "Premium", amount = 1 } },
            boxItems = [new() { name = "Sparks", count = 3, reward = new ResourceReward { resourceName = "Workers", amount = 1 } }],
        };
        var vaults = GachaBoxManager.instance;
        vaults.gachaBoxConfigs.Add(vault);
        vaults.gachaBoxConfigsByName["Cellar"] = vault;
        foreach (var left in new[] { 3, 0 })
        {
            Assert.Equal(3, vaults.PullGachaBox(vault, 3, isFree: true));
            Frames(70);
            Assert.Equal(left, vaults.GetPullsLeft("Cellar"));
        }
        Frames(1, 3600);
        Frames(70);
        Assert.Equal(3, vaults.GetPullsLeft("Cellar"));

        // What somebody has begun stays as it is.
        vaults.PullGachaBox(vault, 4, isFree: true);
        vaults.PullGachaBox(vault, 1, isFree: true);
        Frames(1, 3600);
        Frames(70);
        Assert.Equal(2, vaults.GetPullsLeft("Cellar"));
    }

    [Fact]
    public void A_resource_tells_about_itself_on_its_page()
    {
        Open();
        Player.Tap("InfoButton");
        Frames(60);
        Assert.Equal(LocalizationManager.instance.GetText("ResourceDescription_CraftingToken"), Assert.IsType<ConfirmDialog>(Dialog).messageText!.Text);
    }

    [Fact]
    public void As_many_as_possible_are_made_once_and_only_after_a_question()
    {
        Own("CraftingToken", 80);
        Open();
        for (var i = 0; i < 5; i++)
            Player.Tap("CraftAmountButton");
        Assert.Equal(["0 / 3", "Porters' Lodge", "75", "x4", "Hammer x2"], ReadRecipe());
        Player.Tap("CraftRecipeCellLayout/CraftButton");
        Frames(30);
        var question = Assert.IsType<NarratorConfirmDialog>(Dialog);
        // What comes in meanwhile changes nothing about the question.
        Own("CraftingToken", 1000);
        Frames(2);
        question.OnAcceptButtonClick();
        question.OnAcceptButtonClick();
        Frames(30);
        Assert.Equal((925, 2), (Balance("CraftingToken"), CraftingManager.instance.GetCraftingRecipeCounter("BetterPorterLodge")));
        Assert.Equal(["2 / 3", "Porters' Lodge", "150", "x6", "Hammer x1"], ReadRecipe());
    }

    [Fact]
    public void A_draw_takes_a_key_and_opens_a_chest()
    {
        Own("LootBoxToken", 2);
        Open();
        Bench.cellLayout!.GetCell(2)!.OnClick();
        Frames(60);
        Assert.Equal("0/22", Bench.totalPullAmountText!.Text);
        Player.Tap("PullButton");
        Frames(60);
        Assert.Equal(1, Balance("LootBoxToken"));
        var reveal = Assert.IsType<RewardsConfirmDialog>(Dialog);
        Assert.Single(reveal.rewardCellLayout!.GetCells());
        WaitUntil(() => Player.FindOrNull("AcceptButton") != null, seconds: 5);
        Player.Tap("AcceptButton");
        Frames(60);
        while (Dialog is not EventCraftingDialog)
        {
            Dialog!.Close(skipTween: true);
            Frames(30);
        }
        Assert.Equal("1/22", Bench.totalPullAmountText!.Text);
        Player.Tap("PullButton");
        Frames(60);
        Assert.Equal((0, 2), (Balance("LootBoxToken"), GachaBoxManager.instance.GetGachaBox("Vault3")!.GetTotalPullAmount()));
        Assert.Empty(Errors);
    }

    /// <summary>The vault comes first, and boosts are closed.</summary>
    [Fact]
    public void The_pages_follow_the_resources()
    {
        var order = CraftingManager.instance.config!.craftOrder!;
        order.Reverse();
        order[1].prereqs = [new DisabledPrerequisite()];
        Own("LootBoxToken", 1);
        Open();
        Assert.Equal(2, Bench.pageScroller!.PageCount);
        Player.Tap("PullButton");
        Assert.Equal(0, Balance("LootBoxToken"));
    }

    private static double Balance(string resource) => ResourceManager.instance.GetResourceAmount(resource);

    private static void Own(string resource, double amount) =>
        ResourceManager.instance.ModifyResourceAmount(resource, amount - Balance(resource));

    private static IEnumerable<string> ReadRecipe() => Player.ReadTexts("CraftRecipeCellLayout").Take(
        Recipe.Object.GetComponentsBelow<Engine.Text.Label>().Count(label => label.IsActiveAndEnabled && label.Text != ""));

    private void Open()
    {
        Player.Tap("EventCraftingButton");
        Frames(60);
    }
}
