using Moonforge.Collections;
using Moonforge.Engine.Time;
using Moonforge.Session;
using Moonforge.Tests.Harness;
using Moonforge.Workers;

namespace Moonforge.Tests.Collections;

/// <summary>Two boxes: one with cards for Ann, who needs 7 and no more, and one with nothing but things that pile up.</summary>
public sealed class GachaBoxTests : SmallTownTest
{
    public GachaBoxTests()
    {
        Data.Write("data/config/ItemsConfig.json", """{ "items": [{ "name": "Badge", "type": "EventBadge", "limit": 10 }] }""");
        Data.Write("data/config/GachaBoxesConfig.json", """{ "gachaBoxFiles": ["Cellar", "Attic", "Missing"] }""");
        Data.Write("data/config/gacha_boxes/Cellar.json", """
            {
                "name": "Cellar", "forceNonCommonPull": 2, "completionCountLimit": 2, "gachaBoxPullAdsCooldown": 3600, "allowMaxAmountPull": true,
                "pullCosts": [
                    { "amount": 1, "singleCost": { "$type": "ResourceCost", "resourceName": "LootBoxToken", "amount": 10 } },
                    { "amount": 5, "singleCost": { "$type": "ResourceCost", "resourceName": "LootBoxToken", "amount": 5 } }
                ],
                "pullCostIncreaseAmounts": { "5": 1, "8": 20 },
                "completionItem": { "name": "Crown", "reward": { "$type": "ResourceReward", "resourceName": "Premium", "amount": 40 } },
                "boxItems": [
                    { "name": "Ann", "rarity": "Epic", "count": 2, "reward": { "$type": "WorkerCardReward", "workerName": "Ann", "count": 3 } },
                    { "name": "Sparks", "rarity": "Common", "count": 6, "reward": { "$type": "ResourceReward", "resourceName": "Workers", "amount": 20 } }
                ]
            }
            """);
        Data.Write("data/config/gacha_boxes/Attic.json", """
            {
                "name": "Attic", "hideIfAllRewardsMaxOut": true, "pullCosts": [{ "amount": 1 }],
                "completionItem": { "name": "Crown", "reward": { "$type": "ResourceReward", "resourceName": "Premium", "amount": 1 } },
                "boxItems": [{ "name": "Badge", "rarity": "Common", "count": 5, "reward": { "$type": "ItemReward", "name": "Badge", "count": 2 } }]
            }
            """);
        OpenTown(prestigeLevel: 2);
        UserManager.instance.StartSteps(UserManager.instance.PreInitialize());
        ItemManager.instance.StartSteps(ItemManager.instance.PreInitialize());
        Open();
        RandomSource.Next = () => 0.999;
        Entries.Clear();
    }

    private static GachaBoxManager Boxes => GachaBoxManager.instance;

    private static GachaBoxConfig Cellar => Boxes.GetGachaBoxConfig("Cellar")!;

    private static GachaBoxConfig Attic => Boxes.GetGachaBoxConfig("Attic")!;

    [Theory]
    [InlineData(new[] { 29.4, 35.3, 35.3, 0 }, new[] { 30, 35, 35, 0 })]
    [InlineData(new[] { 0.5, 0.5, 9.5, 89.5 }, new[] { 1, 1, 9, 89 })]
    [InlineData(new[] { 0.0, 0, 0, 0 }, new[] { 0, 0, 0, 0 })]
    public void Chances_add_up_to_a_hundred(double[] percents, int[] shown) => Assert.Equal(shown, GachaBoxOddsPanel.RoundToHundred(percents));

    [Fact]
    public void A_box_is_emptied_pull_by_pull_and_filled_again_as_often_as_its_limit_allows()
    {
        Own(1000);
        Assert.Equal(new() { ["Ann"] = 0.25, ["Sparks"] = 0.75 }, Boxes.GetNextPullOdds(Cellar));
        Assert.Equal(2, Boxes.PullGachaBox(Cellar, 2));
        Assert.Equal((980, 40, 0), (User.resources["LootBoxToken"], User.resources["Workers"], Workers.GetCumulativeWorkerCards("Ann")));

        // Two common things in a row: now it is Ann's turn, whatever luck says.
        Assert.Equal(new() { ["Ann"] = 1 }, Boxes.GetNextPullOdds(Cellar));
        Boxes.PullGachaBox(Cellar, 1);
        Assert.Equal((4, 0), (Workers.GetCumulativeWorkerCards("Ann"), Boxes.GetConsecutiveCommonPulls("Cellar")));

        Assert.Equal(5, Boxes.PullGachaBox(Cellar, 5));
        Assert.Equal((7, 120, 40), (Workers.GetCumulativeWorkerCards("Ann"), User.resources["Workers"], User.resources["Premium"]));
        Assert.Equal((false, 6, true), (Boxes.IsGachaBoxCompleted("Cellar"), Boxes.GetPullsLeft("Cellar"), Cellar.IsEnabled()));

        // Ann needs no more cards, so hers stay in the box. This was the last time.
        Boxes.PullGachaBox(Cellar, 6);
        Assert.Equal((true, 0, false), (Boxes.IsGachaBoxCompleted("Cellar"), Boxes.GetPullsLeft("Cellar"), Cellar.IsEnabled()));
        Assert.Equal((80, 240), (User.resources["Premium"], User.resources["Workers"]));
        var keys = User.resources["LootBoxToken"];
        Assert.Equal(0, Boxes.PullGachaBox(Cellar, 1));
        Assert.Equal((80, keys), (User.resources["Premium"], User.resources["LootBoxToken"]));
        Assert.Empty(Complaints);
    }

    [Theory]
    [InlineData(100, 0, 1, 1, 90)]
    [InlineData(100, 0, 5, 5, 74)]
    [InlineData(9, 0, 1, 0, 9)]
    [InlineData(100, 5, 10, 3, 48)]
    [InlineData(71, 5, 10, 0, 71)]
    [InlineData(10, 8, 1, 0, 10)]
    public void What_is_really_pulled_is_paid(int keys, int gone, int requested, int pulls, int keysLeft)
    {
        Own(keys);
        Boxes.GetGachaBox("Cellar")!.SetGachaBoxItemPullCount("Sparks", Math.Min(gone, 6));
        Boxes.GetGachaBox("Cellar")!.SetGachaBoxItemPullCount("Ann", Math.Max(0, gone - 6));
        Assert.Equal(pulls, Boxes.PullGachaBox(Cellar, requested));
        Assert.Equal(keysLeft, User.resources["LootBoxToken"]);
    }

    [Fact]
    public void The_amounts_take_turns_and_the_last_is_what_the_purse_allows()
    {
        var amounts = new List<int>();
        for (var i = 0; i < 4; i++, Boxes.IncrementPullAmount(Cellar))
            amounts.Add(Boxes.GetPullAmount("Cellar"));
        Assert.Equal([1, 5, 0, 1], amounts);
        Own(33);
        Assert.Equal((3, 30.0), (Boxes.GetPurchaseablePullAmount(Cellar), Boxes.GetTotalCostForPullAmount(Cellar, 0)!.amount));
    }

    [Fact]
    public void Nobody_empties_a_box_by_looking_at_it()
    {
        ItemManager.instance.SetItemCount("Badge", 3);
        Assert.Equal(3, Boxes.GetPullsLeft("Attic"));
        ItemManager.instance.SetItemCount("Badge", 11);
        Assert.Equal(0, Boxes.GetPullsLeft("Attic"));
        Assert.False(Attic.IsEnabled());
        Assert.Equal(0, Boxes.PullGachaBox(Attic, 1));
        Assert.False(User.resources.ContainsKey("Premium"));

        Assert.True(new GachaBoxHasPullsLeftPrerequisite { gachaBoxName = "Attic" }.TryValidate());
        Assert.True(Attic.IsEnabled());
        Assert.Equal(5, Boxes.PullGachaBox(Attic, 5));
        Assert.Equal((10, 1), (User.items["Badge"], User.resources["Premium"]));
        Assert.True(new IsGachaBoxCompletedPrerequisite { index = 1 }.Check());
    }

    [Fact]
    public void What_came_by_another_road_is_missing_in_the_box()
    {
        var (sparks, ann) = (Cellar.boxItems![1].reward!, new WorkerCardReward { workerName = "Ann", count = 3 });
        for (var i = 0; i < 6; i++)
            Boxes.SyncGachaBoxAndDisplayRewardsDialog(sparks);
        Assert.Equal((2, 6), (Boxes.GetPullsLeft("Cellar"), Boxes.GetConsecutiveCommonPulls("Cellar")));
        ann.Apply(2, displayMessage: false, null, 0);
        Assert.Same(Cellar.completionItem!.reward, Boxes.GetGachaBoxCompletedRewardsAfterSync([ann]).Single());
        Assert.Empty(Boxes.GetGachaBoxCompletedRewardsAfterSync([ann]));
        Assert.Equal((40, 6), (User.resources["Premium"], Boxes.GetPullsLeft("Cellar")));
    }

    [Fact]
    public void A_free_pull_comes_back_after_its_time_also_when_the_clock_was_wrong()
    {
        Assert.True(Boxes.GetFreePullAdsCooldown("Cellar") < 1);
        Boxes.ProcessFreePullAdBonus(Cellar);
        Own(10);
        Boxes.ProcessFreePullAdBonus(Cellar);
        Assert.Equal((4, 0), (Workers.GetCumulativeWorkerCards("Ann"), User.resources["LootBoxToken"]));
        Pass(3599);
        Assert.Equal(1, Boxes.GetFreePullAdsCooldown("Cellar"));
        Boxes.GetGachaBox("Cellar")!.lastFreePullAdViewedTimestamp = Now + 1_000_000;
        Assert.Equal(3600, Boxes.GetFreePullAdsCooldown("Cellar"));
        Pass(3600);
        Assert.Equal(0, Boxes.GetFreePullAdsCooldown("Cellar"));
        Assert.False(Boxes.CanTriggerFreePullAd(Cellar));
    }

    [Fact]
    public void Settings_that_are_kept_hold_each_box_once()
    {
        Open();
        Open();
        Assert.Equal(["Cellar", "Attic"], Boxes.gachaBoxConfigs.Select(box => box.name));
        Assert.Single(Cellar.GetPrerequisites());
        Assert.Empty(Complaints);
    }

    private void Open()
    {
        Boxes.StartSteps(Boxes.PreInitialize());
        Frames(3);
    }

    private void Own(double keys) => User.resources["LootBoxToken"] = keys;
}
