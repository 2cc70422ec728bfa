using Moonforge.Economy;
using Moonforge.Session;
using Moonforge.Shop;
using Moonforge.Workers;

namespace Moonforge.Tests.Shop;

/// <summary>Sales of an hour and of two, with ten minutes between them, for a day.</summary>
public sealed class SaleTests : ShopTest
{
    private const int MINUTE = 60;
    private const int HOUR = 3600;

    private const string ROUNDS = """
        {
            "name": "Rounds", "duration": 86400,
            "smartShopSaleConfigs": [
                { "$type": "DynamicPriceSmartShopSaleConfig", "name": "Hands", "rewardSet": "Coal", "resourceNameCost": "Premium",
                  "durationTime": 3600, "cooldownTime": 600, "offerValue": 3 },
                { "$type": "DynamicPriceSmartShopSaleConfig", "name": "Keys", "rewardSet": "Keys", "resourceNameCost": "Premium",
                  "durationTime": 7200, "cooldownTime": 600, "offerValue": 2 }
            ]
        }
        """;

    [Fact]
    public void Sales_take_turns_and_the_last_one_comes_again()
    {
        OpenSales(ROUNDS);
        Assert.Equal(("Hands", true), Offer());
        Wait(59 * MINUTE);
        Assert.Equal(("Hands", true), Offer());
        Wait(2 * MINUTE);
        Assert.Equal(("Hands", false), Offer());
        EnterShop();
        Assert.Equal(("Hands", false), Offer());
        Wait(10 * MINUTE);
        Assert.Equal(("Keys", true), Offer());
        Wait(2 * HOUR);
        Assert.Equal(("Keys", false), Offer());
        Wait(10 * MINUTE);
        Assert.Equal(("Keys", true), Offer());

        // Whoever comes back later finds the turn that is on then, and after a day the first one.
        Wait(5 * HOUR);
        EnterShop();
        Assert.Equal(("Keys", true), Offer());
        Wait(24 * HOUR);
        Assert.Equal(("Hands", true), Offer());
    }

    /// <summary>All others have had their turn, and the last one can't be sold any more.</summary>
    [Fact]
    public void A_sale_that_ends_early_makes_room_at_once()
    {
        OpenSales(ROUNDS.Replace("\"name\": \"Keys\",", """
            "name": "Keys", "prereqs": [{ "$type": "CounterPrerequisite", "key": "Locked", "value": 1, "comparisonType": "lt" }],
            """));
        Wait(71 * MINUTE);
        Assert.Equal(("Keys", true), Offer());
        User.counters["Locked"] = 1;
        Wait(1);
        Assert.Equal(("Hands", true), Offer());
    }

    [Fact]
    public void An_offer_has_a_whole_price_and_goes_once_it_is_bought()
    {
        OpenSales(ROUNDS);
        User.resources["Premium"] = 33;
        var sale = (DynamicRewardsShopItemConfig)Dealer.GetShopItemConfig("Hands")!;
        Assert.Equal(33, ((ResourceCost)sale.GetCost()!).amount);
        Dealer.PurchaseShopItem(sale);
        Assert.Equal((0, 20), (User.resources["Premium"], User.resources["CraftingToken"]));
        Assert.Equal(("Hands", false), Offer());
        Assert.Equal("DynamicBundle", sale.GetEconomyEventContext());
        Wait(10 * MINUTE);
        Assert.Equal(("Keys", true), Offer());
    }

    [Fact]
    public void The_calendar_comes_first()
    {
        OpenSales(ROUNDS, """
            {
                "startEndPrereqs": [{ "$type": "StartEndPrerequisite", "start": "2026-01-05", "end": "2026-01-07" }],
                "shopItem": {
                    "$type": "RewardShopItemConfig", "name": "Coins", "resourceCostName": "Premium", "resourceCostAmount": 5,
                    "prereqs": [{ "$type": "CounterPrerequisite", "key": "Purchase_Coins", "value": 1, "comparisonType": "lt" }]
                }
            }
            """);
        Assert.Equal(("Coins", true), Offer());
        Assert.StartsWith("1d ", ShopItemUIHelper.GetFormattedTimer(Dealer.GetShopItemConfig("Coins")));
        User.resources["Premium"] = 5;
        Dealer.PurchaseShopItem(Dealer.GetShopItemConfig("Coins"));
        Wait(1);
        Assert.Equal(("Hands", true), Offer());
        User.counters.Clear();
        EnterShop();
        Assert.Equal(("Coins", true), Offer());
        Wait(48 * HOUR);
        Assert.Equal(("Hands", true), Offer());
    }

    /// <summary>Chests have no time of their own, only one for which they are away once they are bought.</summary>
    [Fact]
    public void A_chest_of_the_calendar_stays_where_it_is()
    {
        OpenSales(ROUNDS, """{ "shopItem": { "$type": "PackRewardsShopItemConfig", "name": "PocketChest" } }""");
        var changes = 0;
        ShopManager.categoryResetEvent += Count;
        Frames(300);
        ShopManager.categoryResetEvent -= Count;
        Assert.Equal((0, ("PocketChest", true)), (changes, Offer()));

        void Count(string category) => changes++;
    }

    [Fact]
    public void What_workers_lack_is_for_sale_until_nobody_lacks_anything()
    {
        OpenTown(prestigeLevel: 2);
        OpenSales(ROUNDS.Replace("\"rewardSet\": \"Coal\"", "\"maxWorkers\": 2, \"addWorkersResources\": true")
            .Replace("\"DynamicPriceSmartShopSaleConfig\", \"name\": \"Hands\"", "\"DynamicWorkerRewardSmartShopSaleConfig\", \"name\": \"Hands\""));
        // Bo needs a card, and Cy three and five "Workers"; Ann would need more.
        Assert.Equal(["+1 Bo", "+3 Cy", "+5 "], Dealer.GetShopItemConfig("Hands")!.GetRewards()!.Select(reward => reward.Summarize()));
        Wait(30 * MINUTE);
        foreach (var name in new[] { "Ann", "Bo", "Cy" })
            User.workers[name] = new WorkerModel { level = 3 };
        EnterShop();
        Assert.Equal(("Keys", true), Offer());
        Assert.Equal("02h", ShopItemUIHelper.GetFormattedTimer(Dealer.GetShopItemConfig("Keys")));
    }

    [Fact]
    public void An_evening_with_a_wrong_date_costs_no_more_than_that_evening()
    {
        OpenSales(ROUNDS);
        foreach (var model in User.smartShopItemModels!["Sale"].Values.Cast<TimedShopItemModel>())
            model.activeStartTimestamp = Now + 365 * 24 * HOUR;
        UserManager.instance.SetTimer(ShopManager.ACTIVE_DYNAMIC_SALE_BUNDLE_TIMESTAMP, Now + 365 * 24 * HOUR);
        EnterShop();
        Assert.Equal(("Hands", true), Offer());
        Wait(71 * MINUTE);
        EnterShop();
        Assert.Equal(("Keys", true), Offer());
        Wait(24 * HOUR);
        Assert.Equal(("Hands", true), Offer());
    }

    /// <summary>The one offer, and whether it is there.</summary>
    private static (string? Name, bool IsActive) Offer()
    {
        var item = Assert.Single(Dealer.GetShopItemConfigsInCategory("Sale")!);
        Assert.Equal(ShopItemUIHelper.IsActive(item), Dealer.IsActiveShopCategory("Sale"));
        return (item.GetName(), ShopItemUIHelper.IsActive(item));
    }

    private void OpenSales(string bundle, string? staticBundle = null) => OpenShop($$"""
        {
            "shopCategoryConfig": {
                "$type": "DynamicShopCategoryConfig", "name": "Sale", "lootModifier": 1,
                "staticBundleItems": [{{staticBundle}}], "dynamicBundleItems": [{{bundle}}]
            }
        }
        """);

    /// <summary>Time goes by, and the shop looks after its offers.</summary>
    private void Wait(double seconds)
    {
        Pass(seconds);
        Frames(150);
    }
}
