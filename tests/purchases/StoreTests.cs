using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Engine.Time;
using Moonforge.Production;
using Moonforge.Purchases;
using Moonforge.Session;
using Moonforge.Shop;
using Moonforge.Tests.Harness;

namespace Moonforge.Tests.Purchases;

/// <summary>A store that is late, refuses, or delivers what nobody has asked for.</summary>
public sealed class StoreTests : StartedGameTest
{
    private const string Pouch = "StarglassPouch";

    private int _lateStarts;

    public StoreTests() => IAPManager.lateInitialization += CountStart;

    private static double Starglass => ResourceManager.instance.GetResourceAmount("Premium");

    [Theory]
    [InlineData(0, 0, 0, 0)]
    [InlineData(1, 0, 0, 0)]
    [InlineData(5, 0, 5, 1)]
    [InlineData(0, 1, 0, 1)]
    [InlineData(0, 2, 10, 1)]
    public void The_game_goes_on_without_a_store_until_it_opens(double delay, int failures, int opensAfter, int lateStarts)
    {
        Services.Store.Delay = delay;
        Services.Store.FailingStarts = failures;
        var start = Clock.RealTime;
        StartGame();
        WaitUntil(() => IAPManager.instance.initialized);
        Assert.InRange(Clock.RealTime - start, opensAfter, opensAfter + 6);
        Frames(30, 1);
        Assert.Equal(lateStarts, _lateStarts);
        Assert.Equal("$4.99", IAPManager.instance.GetFormattedProductPrice(Pouch));
        Assert.Equal(4.99m, IAPManager.instance.GetRealMoneyPrice(Pouch));
    }

    [Fact]
    public void Without_a_store_nothing_can_be_bought()
    {
        Services.Store.Delay = double.PositiveInfinity;
        StartGame();
        bool? succeeded = null;
        IAPManager.instance.Purchase(Pouch, null, purchase => succeeded = purchase.succeeded);
        WaitUntil(() => succeeded != null);
        Assert.False(succeeded);
        Assert.False(IAPManager.instance.HasPendingPurchase());
        Assert.Equal("", IAPManager.instance.GetFormattedProductPrice(Pouch));
    }

    /// <summary>One that nobody knows any more doesn't block the others, and waits on.</summary>
    [Fact]
    public void What_was_paid_earlier_is_unpacked_together()
    {
        StartGame();
        var before = Starglass;
        PayUnseen("moonforge.gone", "moonforge.starglass_pouch", "moonforge.starglass_handful", "moonforge.film_pass");
        RestartProgram();
        WaitUntil(() => IAPManager.instance.pendingProvisionQueue.Count == 0 && !IAPManager.instance.HasPendingPurchase());
        Frames(60);
        Assert.Equal(650, Starglass - before);
        Assert.True(SubscriptionManager.instance.IsSubscriptionActive("FilmPass"));
        Assert.Equal(["There is no bundle for moonforge.gone, which the player has paid for."], Errors);
        Assert.Contains("UNPACKED", Player.ReadTexts("DialogCanvas"));
        Dialog!.Close();
        Frames(60);
        Assert.Null(Dialog);
        RestartProgram();
        Assert.Equal(2, Errors.Count());
    }

    [Fact]
    public void Who_comes_back_after_a_night_is_greeted_all_the_same()
    {
        StartGame();
        PayUnseen("moonforge.starglass_pouch");
        RestartProgram(() => Time.Advance(8 * 3600));
        WaitUntil(() => Dialog is PurchaseCompletedConfirmDialog);
        Dialog!.Close();
        Frames(60);
        Assert.IsType<WelcomeBackDialog>(Dialog);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_purchase_that_the_backend_can_t_check_is_fetched_when_the_player_asks_again(bool isRestored)
    {
        StartGame();
        var before = Starglass;
        Services.Backend.Failure = operation => operation == "ProvisionPurchase" ? PlayFabErrorCode.Unknown : null;
        var outcomes = new List<bool>();
        Buy(outcomes);
        WaitUntil(() => outcomes.Count > 0);
        Frames(30);
        Assert.Contains("THE TILL IS STUCK", Player.ReadTexts("DialogCanvas"));
        Dialog!.Close();
        Assert.Equal(before, Starglass);

        Services.Backend.Failure = null;
        if (isRestored)
            IAPManager.instance.RestoreTransactions(null);
        else
            IAPManager.instance.Purchase(Pouch, null, _ => Assert.Fail("It is paid for."));
        WaitUntil(() => Starglass > before);
        Frames(60);
        Assert.Equal(550, Starglass - before);
        Assert.Equal([false], outcomes);
        Assert.False(IAPManager.instance.HasPendingPurchase());

        Buy(outcomes);
        WaitUntil(() => outcomes.Count > 1);
        Assert.Equal(1100, Starglass - before);
    }

    /// <summary>When the rewards are to be saved, the login has expired, or the line is dead until the player tries again.</summary>
    [Theory]
    [InlineData(PlayFabErrorCode.InvalidTicket, 1)]
    [InlineData(PlayFabErrorCode.Unavailable, 4)]
    public void Rewards_outlive_the_session(PlayFabErrorCode error, int failures)
    {
        StartGame();
        var before = Starglass;
        var outcomes = new List<bool>();
        Services.Backend.Failure = operation =>
            operation == "UpdateUserData" && IAPManager.instance.GetIsPayer() && failures-- > 0 ? error : null;
        Buy(outcomes);
        WaitUntil(() => !GameManager.IsReady());
        if (error == PlayFabErrorCode.Unavailable)
        {
            WaitUntil(() => Dialog != null);
            Frames(30);
            Player.Tap("DialogCanvas/AcceptButton");
        }
        WaitUntil(() => GameManager.IsReady());
        Frames(60);
        Assert.False(IAPManager.instance.HasPendingPurchase());
        Assert.Equal(550, Starglass - before);
        RestartProgram();
        Frames(60);
        Assert.Equal(550, Starglass - before);
        Assert.Null(Dialog);
    }

    [Fact]
    public void Restored_purchases_bring_their_goods_but_are_no_new_spending()
    {
        StartGame();
        var before = Starglass;
        PayUnseen("moonforge.starglass_pouch");
        var answers = new List<bool>();
        IAPManager.instance.RestoreTransactions(answers.Add);
        IAPManager.instance.RestoreTransactions(answers.Add);
        WaitUntil(() => Starglass > before);
        Assert.Equal([false, true], answers);
        Assert.True(IAPManager.instance.GetIsPayer());
        Assert.Equal(0, IAPManager.instance.GetRealMoneySpentCounter(GameMode.Default));
    }

    public override void Dispose()
    {
        IAPManager.lateInitialization -= CountStart;
        base.Dispose();
    }

    private void CountStart() => _lateStarts++;

    private void Buy(List<bool> outcomes)
    {
        IAPManager.instance.Purchase(Pouch, null, purchase => outcomes.Add(purchase.succeeded));
        WaitUntil(() => Player.FindOrNull("StorePanel") != null);
        Frames(30);
        Player.Tap("StorePanel/BuyButton");
    }

    /// <summary>The game hears nothing of it.</summary>
    private void PayUnseen(params string[] productIds)
    {
        Services.Store.Delay = double.PositiveInfinity;
        Services.Store.Start([.. productIds.Select(id => new StoreProduct { id = id })], IAPPlatformManager.instance);
        foreach (var id in productIds)
        {
            Services.Store.Buy(id);
            Frames(30);
            Player.Tap("StorePanel/BuyButton");
        }
        Services.Store.Delay = 0;
    }
}
