using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Engine.Assets;
using Moonforge.Purchases;
using Moonforge.Session;
using Moonforge.Shop;
using Moonforge.Tests.Harness;
using Moonforge.Workers;

namespace Moonforge.Tests.Purchases;

/// <summary>Nobody pays for nothing, and nobody gets anything twice.</summary>
public sealed class PurchaseTests : StartedGameTest
{
    private const string Pouch = "StarglassPouch";

    private readonly double _firstStarglass;
    private int _thanks;

    public PurchaseTests()
    {
        StartGame();
        _firstStarglass = Starglass;
    }

    private static double Starglass => ResourceManager.instance.GetResourceAmount("Premium");

    private static IShopItemConfig? PouchItem => ShopManager.instance.GetShopItemConfig(Pouch);

    private static int Counter(string name) => UserManager.instance.GetCounter(name, GameMode.Default);

    [Theory]
    [InlineData("BuyButton", 1)]
    [InlineData("CancelButton", 0)]
    [InlineData("FailButton", 0)]
    [InlineData("CloseButton", 0)]
    public void A_purchase_ends_as_the_player_says(string button, int count)
    {
        var isFailure = button == "FailButton";
        EnvironmentManager.instance.config!["DevelopmentMode"] = isFailure;
        Buy(PouchItem);
        Assert.Equal(isFailure, Player.FindOrNull("FailButton") != null);
        ShopManager.instance.PurchaseShopItem(PouchItem, (_, _) => Assert.Fail("One at a time."));
        Answer(button);
        WaitUntil(() => !IAPManager.instance.HasPendingPurchase());
        AssertBought(count);
        Assert.Equal(count, _thanks);
        Assert.Null(Dialog);

        Buy(PouchItem);
        Answer("BuyButton");
        WaitUntil(() => _thanks > count);
        AssertBought(count + 1);
        Assert.Empty(Errors);
    }

    /// <summary>How far the purchase has come when somebody pulls the plug, and whether it was paid by then.</summary>
    [Theory]
    [InlineData("asked", 0)]
    [InlineData("paid", 1)]
    [InlineData("checked", 1)]
    [InlineData("granted", 1)]
    [InlineData("saved", 1)]
    [InlineData("consumed", 1)]
    [InlineData("counted", 1)]
    public void Whatever_is_paid_for_arrives_once_also_when_the_program_is_killed(string point, int count)
    {
        Buy(PouchItem);
        if (point != "asked")
        {
            StopAt(point);
            Answer("BuyButton");
            Frames(30);
        }
        Assert.Equal(point is "granted" or "saved" or "consumed" or "counted" ? 550 : 0, Starglass - _firstStarglass);
        Assert.Equal(point is "consumed" or "counted" ? 1 : 0, _thanks);

        if (point == "consumed")
            Assert.Contains("isGranted", SavedTexts["user"]);
        KillProgram();
        StartGame();
        WaitUntil(() => !IAPManager.instance.HasPendingPurchase());
        Frames(60);
        AssertBought(count);
        Assert.Equal(count == 1, User!.pendingPurchaseProductId == null && User.pendingPurchases!.Count == 0);
        // What comes late is shown, since nobody waits for it.
        var isLate = point is "paid" or "checked" or "granted" or "saved";
        Assert.Equal(isLate ? 550 : null, ((Dialog as PurchaseCompletedConfirmDialog)?.rewardCellLayout!.GetCells().Single().data as ResourceReward)?.amount);

        RestartProgram();
        Frames(60);
        AssertBought(count);
        Assert.Null(Dialog);
    }

    /// <summary>
    /// The offer is no more when the goods arrive, and another one is sold under the same price. Somebody new introduces
    /// himself all the same.
    /// </summary>
    [Fact]
    public void The_player_gets_what_the_offer_promised()
    {
        var offer = new IAPConverterShopItemConfig { name = "Special", overrideIAPBundleName = "Offer499" };
        offer.AddIAPFillerReward(new WorkerCardReward { workerName = "Selene", count = 3 });
        Buy(offer);
        StopAt("paid");
        Answer("BuyButton");
        KillProgram();
        Services.Store.Delay = 5;
        StartGame();
        // Too early: the store hasn't opened yet.
        IAPManager.instance.Purchase("Offer499", null, null);
        WaitUntil(() => Counter("Purchase_Special") > 0);
        Assert.Equal(3, WorkerManager.instance.GetWorkerCards("Selene"));
        Assert.Equal(_firstStarglass, Starglass);
        Assert.Equal(("Special", 499), (User!.realMoneyCacheData![0].shopItemName, User.realMoneyCacheData[0].realMoneyCost));
        Frames(30);
        Player.Tap("PurchaseCompletedConfirmDialog/AcceptButton");
        Frames(30);
        Assert.IsType<WorkerUnlockDialog>(Dialog);
    }

    /// <summary>The store has forgotten the purchase by then.</summary>
    [Fact]
    public void What_was_bought_is_in_the_copy_of_the_town()
    {
        Buy(PouchItem);
        Answer("BuyButton");
        WaitUntil(() => _thanks == 1);
        KillProgram(() => File.WriteAllText(UserFolder.PathOf("backend.db"), ""));
        StartGame();
        AssertBought(1);
    }

    private void StopAt(string point)
    {
        if (point == "paid")
            Services.Store.Delay = double.PositiveInfinity;
        Services.Backend.Failure = operation =>
        {
            if ((point, operation) is ("checked", "ProvisionPurchase") or ("saved", "UpdateUserData"))
                Services.Backend.Delay = 1000;
            var isLost = point == "granted" || (point == "consumed" && Counter("Purchase_" + Pouch) > 0);
            return isLost && operation == "UpdateUserData" ? PlayFabErrorCode.Unavailable : null;
        };
    }

    private void Buy(IShopItemConfig? item)
    {
        ShopManager.instance.PurchaseShopItem(item, (_, _) => _thanks++, "Test");
        WaitUntil(() => Player.FindOrNull("StorePanel") != null);
    }

    private void Answer(string button)
    {
        Frames(30);
        Player.Tap("StorePanel/" + button);
    }

    private void AssertBought(int count)
    {
        Assert.Equal(550 * count, Starglass - _firstStarglass);
        Assert.Equal((count, count), (Counter("IAPPurchase_" + Pouch), Counter("Purchase_" + Pouch)));
        Assert.Equal(499 * count, Counter("RealMoneySpent"));
        Assert.Equal(count, User!.realMoneyCacheData?.Count ?? 0);
        Assert.Equal(count > 0, IAPManager.instance.GetIsPayer());
        Assert.Equal(count > 0, new IAPPurchaseCountPrerequisite { name = Pouch, count = 1 }.Check());
    }
}
