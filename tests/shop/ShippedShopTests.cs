using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Prestige;
using Moonforge.Purchases;
using Moonforge.Session;
using Moonforge.Shop;
using Moonforge.Tests.Harness;
using Moonforge.Views;
using Moonforge.Workers;

namespace Moonforge.Tests.Shop;

/// <summary>Buys what the shipped tables sell, in the started game.</summary>
public sealed class ShippedShopTests : StartedGameTest
{
    private const int HOUR = 3600;
    private const int DAY = 24 * HOUR;

    public ShippedShopTests() => StartGame();

    private static ShopManager Dealer => ShopManager.instance;

    [Fact]
    public void Sparks_are_paid_for_and_counted()
    {
        Own("Premium", 25);
        Own("Workers", 0);
        Assert.Equal(["+250 Sparks"], Buy("SparksTinderbox"));
        Buy("SparksTinderbox");
        Assert.Empty(Buy("SparksTinderbox"));
        Assert.Equal((5, 500), (Balance("Premium"), Balance("Workers")));

        RestartProgram();
        Assert.Equal((5, 500, 2), (Balance("Premium"), Balance("Workers"), Purchases("SparksTinderbox")));
        Assert.Empty(Errors);
    }

    [Fact]
    public void The_free_chest_comes_back_after_twenty_hours()
    {
        Assert.True(Dealer.IsFreeCrateAvailable());
        Assert.NotEmpty(Buy("PocketChest"));
        // The question may have come up twice.
        Assert.Empty(Buy("PocketChest"));
        Assert.Equal(6, Cards());
        Assert.False(Dealer.IsFreeCrateAvailable());
        Assert.Equal("Again in 20h", ShopItemUIHelper.GetDescription(Dealer.GetShopItemConfig("PocketChest")));

        RestartProgram(() => Time.Advance(19 * HOUR));
        Assert.False(Dealer.IsFreeCrateAvailable());
        RestartProgram(() => Time.Advance(HOUR));
        Assert.True(Dealer.IsFreeCrateAvailable());
        Assert.Equal(1, Purchases("PocketChest"));

        // The clock was a year ahead when the last one was taken.
        ((TimedShopItemModel)User!.smartShopItemModels!["CharacterCrates"]["PocketChest"]).cooldownTimestamp = Now + 365 * DAY;
        Assert.False(Dealer.IsFreeCrateAvailable());
        RestartProgram(() => Time.Advance(20 * HOUR));
        Assert.True(Dealer.IsFreeCrateAvailable());
    }

    [Fact]
    public void A_chest_holds_what_the_shop_says()
    {
        Own("Premium", 100);
        var chest = Dealer.GetShopItemConfig("TowerChest");
        Assert.Equal("30 cards, 1 epic", ShopItemUIHelper.GetInfo(chest));
        Assert.NotEmpty(Buy("TowerChest"));
        Assert.Equal((20, 30), (Balance("Premium"), Cards()));
        Assert.Contains(User!.workers.Keys, worker => WorkerManager.instance.GetWorkerRarity(worker) == WorkerRarity.Epic);
        Assert.True(ShopItemUIHelper.IsInteractable(chest));
    }

    [Fact]
    public void Hours_get_cheaper_until_somebody_says_no()
    {
        GoToCrater(2);
        Own("Premium", 100);
        PrestigeManager.instance.AutomatePrestigeLevel(2);
        var points = Balance("Points");
        Buy("TwoHours");
        Assert.InRange(Balance("Points"), points + 1, double.MaxValue);
        Buy("TwoHours");
        Assert.Equal(100 - 12 - 9, Balance("Premium"));

        Dealer.PurchaseShopItem(Dealer.GetShopItemConfig("TwoHours"), showPopup: true);
        Frames(30);
        Player.Tap("AcceptButton");
        Frames(30);
        Assert.Equal(79 - 9, Balance("Premium"));
        Dealer.PurchaseShopItem(Dealer.GetShopItemConfig("TwoHours"), showPopup: true);
        Frames(30);
        Dialog!.OnBackgroundPanelClick();
        Frames(30);
        Assert.Equal(70, Balance("Premium"));
        Buy("TwoHours");
        Assert.Equal(70 - 12, Balance("Premium"));
    }

    [Fact]
    public void The_market_has_other_people_each_day_and_in_each_crater()
    {
        GoToCrater(2);
        Assert.True(Dealer.IsActiveShopCategory("BlackMarket"));
        var offer = Market()[0];
        WorkerManager.instance.ModifyWorkerCards(offer.name, 1);
        var cards = WorkerManager.instance.GetWorkerCards(offer.name);
        Own("Workers", 1000);
        foreach (var price in new[] { 60, 90, 120 })
        {
            var before = Balance("Workers");
            Assert.True(ShopItemUIHelper.IsInteractable(offer));
            Buy(offer.name!);
            Assert.Equal(price, before - Balance("Workers"));
        }
        Assert.Equal(cards + 12, WorkerManager.instance.GetWorkerCards(offer.name));
        Assert.False(ShopItemUIHelper.IsInteractable(offer));

        var names = Names(Market());
        RestartProgram();
        Assert.Equal(names, Names(Market()));
        Assert.Equal(3, SmartShopSystemHelper.GetSmartShopItemPurchaseCount(Dealer.GetShopItemConfig(offer.name)));

        RestartProgram(() => Time.Advance(DAY));
        Assert.Equal(4, Market().Count);
        Assert.All(Market(), fresh => Assert.Equal(0, SmartShopSystemHelper.GetSmartShopItemPurchaseCount(fresh)));
        Buy(Market()[0].name!);

        PrestigeManager.instance.Prestige(1, showRewards: false);
        WaitForRestart();
        var wanted = PrestigeManager.instance.GetAutomationWorkersInPrestigeLevel(3)!;
        Assert.All(Market(), fresh => Assert.Contains(fresh.name, wanted));
        Assert.All(Market(), fresh => Assert.Equal(0, SmartShopSystemHelper.GetSmartShopItemPurchaseCount(fresh)));
        Assert.Empty(Errors);
    }

    [Fact]
    public void Sales_take_turns_and_begin_anew_in_the_next_crater()
    {
        GoToCrater(6);
        Own("Premium", 1000);
        Assert.Equal("MissingHands", Offer());
        var price = 1000 - ((ResourceCost)Dealer.GetShopItemConfig("MissingHands")!.GetCost()!).amount;
        var cards = Cards();
        Assert.Equal(3, Buy("MissingHands").Count());
        Assert.Equal(price, Balance("Premium"));
        Assert.InRange(Cards(), cards + 2, int.MaxValue);
        Assert.Null(Offer());

        RestartProgram(() => Time.Advance(DAY));
        Assert.Null(Offer());
        RestartProgram(() => Time.Advance(DAY));
        Assert.Equal("TinkersBundle", Offer());
        Own("CraftingToken", 0);
        Buy("TinkersBundle");
        Assert.Equal((price - 62, 20), (Balance("Premium"), Balance("CraftingToken")));
        Pass(2 * DAY);
        Assert.Equal("RingOfKeys", Offer());

        PrestigeManager.instance.Prestige(1, showRewards: false);
        WaitForRestart();
        Assert.Equal("MissingHands", Offer());
        Assert.Empty(Errors);
    }

    /// <summary>Whoever missed the first one gets no second one for it.</summary>
    [Theory]
    [InlineData(2026)]
    [InlineData(2027)]
    public void The_longest_night_comes_once_a_year(int firstYear)
    {
        GoToCrater(6);
        Assert.Equal("MissingHands", Offer());
        RestartProgram(() => Time.Advance((new DateTime(firstYear, 12, 20) - Time.UtcNow).TotalSeconds));
        Assert.Equal("LongestNight", Offer());
        Own("Premium", 150);
        Assert.Equal(3, Buy("LongestNight").Count());
        // In the first winter purchases were only counted.
        if (firstYear == 2026)
            User!.timers.Remove("Purchase_LongestNight");
        Pass(1);
        Assert.Equal("MissingHands", Offer());
        RestartProgram(() => Time.Advance(365 * DAY));
        Assert.Equal("LongestNight", Offer());
        RestartProgram(() => Time.Advance(8 * DAY));
        Assert.Equal("MissingHands", Offer());
    }

    /// <summary>What is paid with real money is granted with the payment; the shop only counts it.</summary>
    [Fact]
    public void Real_money_counts_once_it_is_paid()
    {
        GoToCrater(2);
        Assert.Equal("FirstLightBundle", Offer());
        var offer = (IAPShopItemConfig)Dealer.GetShopItemConfig("FirstLightBundle")!;
        var thanked = 0;
        Dealer.OnPurchaseIAPCompleted(new IAPPurchase(), offer, (_, _) => thanked++);
        Pass(1);
        Assert.Equal((0, 0, "FirstLightBundle"), (thanked, Purchases("FirstLightBundle"), Offer()));

        Dealer.OnPurchaseIAPCompleted(new IAPPurchase { succeeded = true }, offer, (_, _) => thanked++);
        Pass(1);
        Assert.Equal((1, 1, "MissingHands"), (thanked, Purchases("FirstLightBundle"), Offer()));
        RestartProgram();
        Assert.Equal((1, "MissingHands"), (Purchases("FirstLightBundle"), Offer()));
    }

    private static int Now => TimeManager.instance.GetServerTime();

    private static List<SmartWorkerCardShopItemConfig> Market() => Dealer.GetShopItemConfigsOfType<SmartWorkerCardShopItemConfig>();

    private static IEnumerable<string?> Names(List<SmartWorkerCardShopItemConfig> offers) => offers.Select(offer => offer.name);

    /// <summary>The sale that the shop shows; null when there is none.</summary>
    private static string? Offer() => Dealer.IsActiveShopCategory("DynamicSale")
        ? Assert.Single(Dealer.GetShopItemConfigsInCategory("DynamicSale")!, ShopItemUIHelper.IsActive).GetName()
        : null;

    private static double Balance(string resource) => ResourceManager.instance.GetResourceAmount(resource);

    private static void Own(string resource, double amount) => User!.resources[resource] = amount;

    private static int Purchases(string item) => UserManager.instance.GetCounter("Purchase_" + item);

    private static int Cards() => User!.workers.Values.Sum(worker => worker.cards);

    /// <summary>Buys without being asked, and tells what came of it.</summary>
    private static IEnumerable<string> Buy(string item)
    {
        List<IReward>? granted = null;
        Dealer.PurchaseShopItem(Dealer.GetShopItemConfig(item), (_, rewards) => granted = rewards);
        ViewManager.instance.CloseAllDialogs();
        return (granted ?? []).Select(reward => reward.Summarize());
    }

    /// <summary>Time goes by while the game is open, and the shop looks after its offers.</summary>
    private void Pass(double seconds)
    {
        Time.Advance(seconds);
        Frames(150);
    }

    private void GoToCrater(int level)
    {
        User!.prestigeModel.prestigeLevel = level;
        Dealer.ResetDynamicBundles();
        RestartProgram();
    }
}
