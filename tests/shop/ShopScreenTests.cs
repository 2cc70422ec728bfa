using Moonforge.Ads;
using Moonforge.Board;
using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Engine.Drawing;
using Moonforge.Hud;
using Moonforge.Prestige;
using Moonforge.Production;
using Moonforge.Purchases;
using Moonforge.Shop;
using Moonforge.Tests.Harness;
using Moonforge.Views;
using Moonforge.Workers;

namespace Moonforge.Tests.Shop;

/// <summary>The shop by taps alone, in a town that works by itself.</summary>
public sealed class ShopScreenTests : StartedGameTest
{
    private const string PRICE = "/PurchaseButton";

    public ShopScreenTests()
    {
        StartGame();
        User!.prestigeModel.prestigeLevel = 2;
        RestartProgram();
        PrestigeManager.instance.AutomatePrestigeLevel(2);
    }

    private static ShopManager Dealer => ShopManager.instance;

    private static ShopScreen Screen => Assert.IsType<ShopScreen>(ViewManager.instance.activeScreen);

    /// <summary>Looks at the offer, then can't pay for it, and then buys it.</summary>
    [Theory]
    [InlineData("SparksTinderbox", 10, "Workers", 250)]
    [InlineData("VaultKey", 40, "LootBoxToken", 1)]
    [InlineData("EightHours", 35, "Points", 0)]
    [InlineData("StreetChest", 20, "Cards", 14)]
    [InlineData("PocketChest", 0, "Cards", 6)]
    public void What_costs_starglass_is_paid_once_and_arrives(string item, double price, string goods, double amount)
    {
        Own("Premium", 100);
        var before = Balance(goods);
        GoTo(item);
        TapAndWait(item + PRICE);
        TapAndWait("CloseButton");
        Assert.Null(Dialog);
        Assert.Equal(100, Balance("Premium"));

        if (price > 0)
        {
            Own("Premium", price - 1);
            Frames(75);
            Assert.True(IsGrey(item));
            TapAndWait(item + PRICE);
            TapAndWait("AcceptButton");
            Assert.Contains("1 Starglass to go", Player.ReadTexts(nameof(NotEnoughResourceDialog)));
            TapAndWait("CancelButton");
            Assert.Equal(price - 1, Balance("Premium"));
        }
        Assert.InRange(Balance(goods) - before, 0, goods == "Points" ? double.MaxValue : 0);

        Own("Premium", 100);
        Frames(75);
        before = Balance(goods);
        TapAndWait(item + PRICE);
        TapAndWait("AcceptButton");
        Assert.Equal(100 - price, Balance("Premium"));
        if (goods == "Points")
            Assert.True(Balance(goods) > before * 2);
        else
            Assert.Equal(amount, Balance(goods) - before);
        Assert.Equal(goods == "Cards", Dialog is RewardsConfirmDialog);
        Assert.Equal(item == "PocketChest", !ShopItemUIHelper.IsInteractable(Dealer.GetShopItemConfig(item)));
        Assert.Empty(Errors);
    }

    [Fact]
    public void Each_more_of_two_hours_is_cheaper_until_the_player_has_had_enough()
    {
        Own("Premium", 100);
        GoTo("TwoHours");
        TapAndWait("TwoHours" + PRICE);
        foreach (var left in new[] { 88, 79, 70, 63 })
        {
            Player.Tap("AcceptButton");
            // The second of two quick taps buys nothing more.
            Frames(20);
            Player.Tap("PurchaseStartConfirmDialog/AcceptButton");
            Frames(30);
            Assert.Equal(left, Balance("Premium"));
            Assert.Contains("ONCE MORE?", Player.ReadTexts("DialogFrame(Clone)"));
        }
        Dialog!.OnBackgroundPanelClick();
        Frames(30);
        TapAndWait("TwoHours" + PRICE);
        TapAndWait("AcceptButton");
        Assert.Equal(63 - 12, Balance("Premium"));
    }

    [Fact]
    public void Hands_are_hired_until_there_are_no_more()
    {
        Own("Premium", 1000);
        Own("Workers", 1000);
        var offer = Dealer.GetShopItemConfigsOfType<SmartWorkerCardShopItemConfig>()[0];
        var cards = WorkerManager.instance.GetCumulativeWorkerCards(offer.name);
        GoTo(offer.name!);
        for (var i = 0; i < offer.maxPurchases; i++)
        {
            TapAndWait(offer.name + PRICE);
            TapAndWait("AcceptButton");
            while (Dialog != null)
            {
                ViewManager.instance.CloseAllDialogs();
                Frames(75);
            }
            GoTo(offer.name!);
        }
        Assert.Equal(cards + offer.maxPurchases * offer.rewardAmount, WorkerManager.instance.GetCumulativeWorkerCards(offer.name));
        Frames(75);
        Assert.True(IsGrey(offer.name!));
        TapAndWait(offer.name + PRICE);
        Assert.Null(Dialog);
        // The card itself still tells more.
        TapAndWait(offer.name + "/WorkerCellContainer");
        Assert.IsType<WorkerInfoDialog>(Dialog);
    }

    /// <summary>Where hands can be hired one after another. Others may be on offer by then.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Hands_get_dearer_each_time_until_there_are_no_more(bool changesMeanwhile)
    {
        var offer = Dealer.GetShopItemConfigsOfType<SmartWorkerCardShopItemConfig>()[0];
        offer.canRebuy = true;
        Own("Workers", 1000);
        GoTo(offer.name!);
        TapAndWait(offer.name + PRICE);
        foreach (var left in new[] { 940, 850, 730 })
        {
            TapAndWait("SmartWorkerPurchaseStartConfirmDialog/AcceptButton");
            Assert.Equal(left, Balance("Workers"));
            if (changesMeanwhile)
                Dealer.ResetSmartWorkerCategory();
            // Who is new introduces himself.
            while (Dialog is not (null or SmartWorkerPurchaseStartConfirmDialog))
            {
                Dialog.Close();
                Frames(40);
            }
        }
        Assert.Null(Player.FindOrNull("SmartWorkerPurchaseStartConfirmDialog/AcceptButton"));
    }

    /// <summary>The same hands are on offer again, at their first price.</summary>
    [Fact]
    public void A_price_that_falls_meanwhile_is_read_before_it_is_paid()
    {
        var offer = Dealer.GetShopItemConfigsOfType<SmartWorkerCardShopItemConfig>()[0];
        offer.ModifyCostTier(2);
        Own("Workers", 1000);
        GoTo(offer.name!);
        TapAndWait(offer.name + PRICE);
        Assert.Equal(["120"], Player.ReadTexts("SmartWorkerPurchaseStartConfirmDialog/AcceptButton"));
        do
            Dealer.ResetSmartWorkerCategory();
        while (Dealer.GetShopItemConfigsOfType<SmartWorkerCardShopItemConfig>().All(other => other.name != offer.name));
        Player.Tap("SmartWorkerPurchaseStartConfirmDialog/AcceptButton");
        Assert.Equal(["60"], Player.ReadTexts("SmartWorkerPurchaseStartConfirmDialog/AcceptButton"));
        Assert.Equal(1000, Balance("Workers"));
        TapAndWait("SmartWorkerPurchaseStartConfirmDialog/AcceptButton");
        Assert.Equal(940, Balance("Workers"));
    }

    [Theory]
    [InlineData("CancelButton", 0)]
    [InlineData("FailButton", 0)]
    [InlineData("BuyButton", 550)]
    public void What_costs_money_arrives_when_the_store_says_so(string answer, double amount)
    {
        EnvironmentManager.instance.config!["DevelopmentMode"] = true;
        var before = Balance("Premium");
        GoTo("StarglassPouch");
        Player.Tap("StarglassPouch" + PRICE);
        WaitUntil(() => Player.FindOrNull("StorePanel") != null);
        Frames(75);
        // One purchase at a time.
        Assert.True(IsGrey("StarglassHandful"));
        TapAndWait("StorePanel/" + answer);
        WaitUntil(() => !IAPManager.instance.HasPendingPurchase());
        Frames(75);
        Assert.False(IsGrey("StarglassHandful"));
        Assert.Equal(amount, Balance("Premium") - before);
        Assert.Null(Dialog);
        Assert.Empty(Errors);
    }

    [Fact]
    public void Prices_in_money_come_with_the_store()
    {
        EndProgram();
        Services.Store.FailingStarts = 2;
        StartGame();
        GoTo("StarglassPouch");
        Assert.DoesNotContain("$4.99", Player.ReadTexts("StarglassPouch"));
        Assert.True(IsGrey("StarglassPouch"));
        WaitUntil(() => IAPManager.instance.initialized);
        Frames(75);
        Assert.Contains("$4.99", Player.ReadTexts("StarglassPouch"));
        Assert.False(IsGrey("StarglassPouch"));
    }

    [Fact]
    public void Bundles_open_like_chests_and_subscriptions_leave_the_shelf()
    {
        var before = Balance("Premium");
        GoTo("FirstLightBundle");
        Assert.Contains("3x the value", Player.ReadTexts("FirstLightBundle"));
        BuyAtStore("FirstLightBundle");
        Assert.Equal(3, Assert.IsType<RewardsConfirmDialog>(Dialog).rewardCellLayout!.GetCells().Count(cell => cell.data is ResourceReward) + 1);
        Assert.Equal(1370, Balance("Premium") - before);
        ViewManager.instance.CloseAllDialogs();
        Frames(120);
        ViewManager.instance.CloseAllDialogs();
        Assert.Null(Player.FindOrNull("FirstLightBundle"));

        GoTo("FilmPass");
        Player.Tap("FilmPass" + PRICE);
        WaitUntil(() => Player.FindOrNull("StorePanel") != null);
        Frames(30);
        Assert.Equal(["The Film Pass"], Player.ReadTexts("StorePanel/ProductText"));
        TapAndWait("StorePanel/CancelButton");
        Frames(30);
        BuyAtStore("FilmPass");
        Frames(75);
        Assert.Null(Player.FindOrNull("FilmPass"));
        Assert.Contains("+50 Sparks", Assert.Single(Player.ReadTexts("MilkRound/Description")));

        // With nothing left to buy, the stall still leads to where they end.
        ViewManager.instance.CloseAllDialogs();
        Frames(75);
        BuyAtStore("MilkRound");
        Frames(75);
        ViewManager.instance.CloseAllDialogs();
        Frames(75);
        Assert.Null(Player.FindOrNull("MilkRound"));
        Assert.Contains("Manage", Assert.Single(Player.ReadTexts("SubscriptionShopCategoryCell(Clone)/FinePrintText")));
    }

    [Fact]
    public void It_opens_in_two_frames_and_keeps_its_cells_while_it_offers_the_same()
    {
        DeepLinkHelper.LoadShopScreen();
        Frames(2);
        Assert.True(Screen.Object.ActiveInTree);
        var shelf = Screen.shopCategoryCellLayout!.GetCell(ShopCategory.BLACK_MARKET_WORKERS)!.shopItemCellLayout!;
        ShopItemCell[] cells = [.. shelf.GetCells()];
        Frames(180);
        Assert.Equal(cells, shelf.GetCells());
        Dealer.ResetSmartWorkerCategory();
        Frames(10);
        Assert.NotEqual(cells, shelf.GetCells());
    }

    [Fact]
    public void A_free_chest_stands_beside_the_menu_and_leads_to_the_chests()
    {
        // Sales come first, unless they were seen lately.
        DeepLinkHelper.LoadShopScreen();
        Frames(30);
        TapAndWait("MenuButton");
        Assert.Null(ViewManager.instance.activeScreen);
        Frames(330);
        TapAndWait("ShopButton");
        TapAndWait("ShopButton");
        Assert.True(Screen.scrollRect!.VerticalPosition < 1);
        TapAndWait("PocketChest" + PRICE);
        Assert.IsType<LootCratePurchaseStartDialog>(Dialog);
    }

    /// <summary>At the end of the road. A dialog that couldn't be paid asks again, and one that was paid offers more for less.</summary>
    [Fact]
    public void Whoever_looks_ahead_pays_once()
    {
        InvestmentManager.instance.GetActivePrestigePreviewInvestmentConfig("OldObservatory")!.previewTimeWarpShopItemName = "TwoHours";
        Own("Premium", 11);
        ViewManager.instance.GetGameboard()!.Object.GetComponentsBelow<PreviewInvestmentScenery>()[0].OnSceneryClick();
        Frames(30);
        TapAndWait("TimeWarpDialog/AcceptButton");
        TapAndWait("NotEnoughResourceDialog/CancelButton");
        Frames(10);
        Own("Premium", 100);
        var points = Balance("Points");
        Player.Tap("TimeWarpDialog/AcceptButton");
        Player.Tap("TimeWarpDialog/AcceptButton");
        // Whoever taps on and on means what was there before.
        for (var i = 0; i < 3; i++)
        {
            Frames(20);
            Player.Tap("TimeWarpCompleteNarratorDialog/AcceptButton");
        }
        Frames(30);
        Assert.Equal(88, Balance("Premium"));
        Assert.True(Balance("Points") > points);
        TapAndWait("TimeWarpCompleteNarratorDialog/AcceptButton");
        Assert.Equal(79, Balance("Premium"));
        TapAndWait("TimeWarpCompleteNarratorDialog/CancelButton");
        Assert.Null(Dialog);
        Assert.Equal(79, Balance("Premium"));
        Assert.Equal(12, ((ResourceCost)Dealer.GetShopItemConfig("TwoHours")!.GetCost()!).GetAmount());
    }

    [Fact]
    public void What_a_worker_lacks_is_for_sale()
    {
        Own("Premium", 100);
        Own("Workers", 0);
        var worker = WorkerManager.instance.GetWorkerConfig("Corvin")!;
        WorkerManager.instance.ModifyWorkerCards("Corvin", 1);
        DialogHelper.DisplayWorkerInfoDialog(worker);
        Frames(30);
        TapAndWait("LevelUpButton");
        Assert.Contains("Corvin x1", Player.ReadTexts("RewardBundlePurchaseConfirmDialog"));
        TapAndWait("RewardBundlePurchaseConfirmDialog/AcceptButton");
        Assert.True(WorkerManager.instance.CanLevelUpWorker(worker));
        Assert.Equal(55, Balance("Premium"));
    }

    [Fact]
    public void A_price_that_gets_too_high_under_the_finger_leaves_the_button_as_it_was()
    {
        GoTo("StarglassCrate");
        var button = Player.Find("StarglassCrate" + PRICE);
        var usual = button.GetComponent<Image>()!.Sprite;
        Player.Press("StarglassCrate" + PRICE, frames: 10);
        button.GetComponent<PriceLook>()!.Show(isTooDear: true);
        Player.Release();
        Frames(30);
        TapAndWait("StorePanel/CancelButton");
        Frames(75);
        Assert.Same(usual, button.GetComponent<Image>()!.Sprite);
    }

    [Fact]
    public void Whoever_buys_the_film_pass_on_the_way_to_a_film_needs_none()
    {
        DialogHelper.DisplayStackableAdsDialog();
        Frames(30);
        TapAndWait("GoVIPButton");
        Assert.Null(Player.FindOrNull("MilkRound"));
        BuyAtStore("FilmPass");
        Frames(60);
        Assert.Null(Player.FindOrNull(nameof(SubscriptionCategoryInterstitialDialog)));
        TapAndWait("ConfirmDialog/AcceptButton");
        Assert.IsType<StackableAdsDialog>(Dialog);
        Assert.Contains("Take it", Player.ReadTexts("AcceptButton"));
    }

    private static void Own(string resource, double amount) => User!.resources[resource] = amount;

    private static double Balance(string goods) => goods == "Cards"
        ? User!.workers.Values.Sum(worker => worker.cards)
        : ResourceManager.instance.GetResourceAmount(goods);

    private static bool IsGrey(string item) => Player.Find(item + PRICE).GetComponent<PriceLook>()!.isTooDear;

    private void GoTo(string item)
    {
        DeepLinkHelper.LoadShopScreen(Dealer.GetShopItemCategory(item));
        Frames(75);
    }

    private void TapAndWait(string name)
    {
        Player.Tap(name);
        Frames(30);
    }

    private void BuyAtStore(string item)
    {
        Player.Tap(item + PRICE);
        WaitUntil(() => Player.FindOrNull("StorePanel") != null);
        Frames(30);
        TapAndWait("StorePanel/BuyButton");
        WaitUntil(() => !IAPManager.instance.HasPendingPurchase());
        Frames(10);
    }
}
