using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Engine.Window;
using Moonforge.Purchases;
using Moonforge.Session;
using Moonforge.Tests.Harness;

namespace Moonforge.Tests.Purchases;

/// <summary>Subscriptions begin with a purchase, pay day by day, and go on until the player ends them.</summary>
public sealed class SubscriptionTests : StartedGameTest
{
    private const int Day = 86_400;

    private readonly List<string> _changes = [];

    public SubscriptionTests()
    {
        StartGame();
        SubscriptionManager.subscriptionModifiedEvent += Note;
    }

    private static SubscriptionManager Subscriptions => SubscriptionManager.instance;

    private static double Starglass => ResourceManager.instance.GetResourceAmount("Premium");

    [Fact]
    public void A_bought_month_pays_at_once_and_daily_and_ends_while_the_window_is_open()
    {
        var before = Starglass;
        Buy("MilkRound");
        Assert.Equal(20, Starglass - before);
        Assert.Equal(1, ResourceManager.instance.GetResourceAmount("LootBoxToken"));
        var milk = Subscriptions.GetSubscriptionConfig("MilkRound")!;
        Assert.False(Subscriptions.CanCollectPeriodicReward(milk, 0));
        Assert.True(Subscriptions.IsAnySubscriptionMarkedNew());

        Pass(milk.collectionPeriod);
        Assert.Equal(1, Subscriptions.GetCurrentCollectionPeriod(milk));
        Subscriptions.CollectPeriodicReward(milk, 1);
        Subscriptions.CollectPeriodicReward(milk, 1);
        Assert.Equal(40, Starglass - before);

        Pass(30 * Day);
        Assert.Equal(60, Starglass - before);
        Assert.Equal(0, Subscriptions.GetCurrentCollectionPeriod(milk));
        End();
        Pass(28 * Day);
        Assert.True(Subscriptions.IsSubscriptionActive(milk));
        Pass(2 * Day);
        Assert.False(Subscriptions.IsSubscriptionActive(milk));
        Assert.Empty(Subscriptions.activeSubscriptionConfigs);
        Assert.Equal(["MilkRound True", "MilkRound True", "MilkRound False"], _changes);

        Buy("MilkRound");
        Assert.Equal(80, Starglass - before);
        Pass(29 * Day);
        Assert.True(Subscriptions.IsSubscriptionActive(milk));
        Assert.Empty(Errors);
    }

    [Fact]
    public void It_runs_on_over_a_restart_and_the_store_sells_no_second_one()
    {
        Buy("FilmPass");
        Assert.True(new SubscriptionGroupActivePrerequisite { subscriptionGroup = "SkipAds", active = true }.Check());
        Assert.Equal("FilmPass", SubscriptionHelper.GetSkipAdsSubscriptionTier());
        RestartProgram();
        Assert.True(Subscriptions.IsSubscriptionInGroupActive(SubscriptionGroupName.SKIP_ADS));
        Assert.Single(Subscriptions.activeSubscriptionConfigs);
        bool? succeeded = null;
        IAPManager.instance.Purchase("FilmPass", null, purchase => succeeded = purchase.succeeded);
        WaitUntil(() => succeeded != null);
        Assert.False(succeeded);

        // Nobody pays for months in which they don't come.
        EndProgram();
        Frames(1, 61 * Day);
        StartGame();
        Assert.Null(Subscriptions.GetActiveSubscriptionConfigs());
        Assert.Empty(User!.subscriptions);
    }

    /// <summary>Two people share the device. The month is renewed while the other one plays, or at the market, and begins with him.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_new_month_brings_its_gifts_to_each_town(bool isAtMarket)
    {
        Buy("MilkRound");
        Services.Publisher.SignIn("Nell");
        Frames(90);
        if (isAtMarket)
        {
            TestEvents.Open("Market");
            GameManager.instance.StartSteps(GameManager.instance.SwitchModeToUserEvent("Market"));
            WaitForRestart();
            Pass(30 * Day);
        }
        Services.Publisher.SignIn(null);
        WaitForRestart();
        Pass(isAtMarket ? 60 : 30 * Day);
        Services.Publisher.SignIn("Nell");
        WaitForRestart();
        Assert.True(Subscriptions.CanCollectPeriodicReward(Subscriptions.GetSubscriptionConfig("MilkRound"), 0));
    }

    /// <summary>The game began the old month days after the store did, and so found out late about the new one.</summary>
    [Fact]
    public void What_was_collected_before_a_new_month_was_noticed_keeps_its_day()
    {
        var milk = Subscriptions.GetSubscriptionConfig("MilkRound")!;
        Subscriptions.StartSubscription(milk);
        var (now, model) = (TimeManager.instance.GetServerTime(), Subscriptions.GetSubscription(milk)!);
        model.startTime = now - milk.duration;
        model.collectionTimes![^1] = now;
        Subscriptions.UpdateSubscriptionModel(milk, new() { isSubscribed = true, expireDate = TimeUtil.epoch.AddSeconds(now + 27 * Day) });
        Assert.Equal(3, Subscriptions.GetCurrentCollectionPeriod(milk));
        Assert.Equal([3], Enumerable.Range(0, model.collectionTimes.Length).Where(period => !Subscriptions.CanCollectPeriodicReward(milk, period)));
    }

    [Fact]
    public void One_evening_with_a_wrong_date_costs_no_month_of_gifts()
    {
        Buy("MilkRound");
        RestartProgram(() => Time.Advance(40 * Day));
        WaitUntil(() => !IAPManager.instance.HasPendingPurchase());
        RestartProgram(() => Time.Advance(-40 * Day));
        Pass(Day);
        Assert.Equal(1, Subscriptions.GetCurrentCollectionPeriod(Subscriptions.GetSubscriptionConfig("MilkRound")));
    }

    /// <summary>The store knows that it runs, though it was over for an evening, or seemed to begin long ago.</summary>
    [Theory]
    [InlineData(365)]
    [InlineData(-365)]
    public void What_is_paid_for_is_given_whatever_the_clock_has_said(int days)
    {
        Buy("MilkRound");
        RestartProgram(() => Time.Advance(days * Day));
        Subscriptions.GetCurrentCollectionPeriod(Subscriptions.GetSubscriptionConfig("MilkRound"));
        RestartProgram(() => Time.Advance(-days * Day));
        Pass(Day);
        var milk = Subscriptions.GetSubscriptionConfig("MilkRound")!;
        Assert.Equal(1, Subscriptions.GetCurrentCollectionPeriod(milk));
        Assert.True(Subscriptions.CanCollectPeriodicReward(milk, 1));
    }

    /// <summary>Without the store's details, a term lasts as long as it is meant to, and so does the next one.</summary>
    [Fact]
    public void Of_a_group_one_runs_and_each_term_has_its_full_length()
    {
        Subscriptions.AddSubscriptionConfig(new() { name = "Other", subscriptionGroup = "SkipAds", duration = 10 * Day });
        Subscriptions.StartSubscription("FilmPass");
        Subscriptions.StartSubscription("Other");
        Assert.Equal(["FilmPass True", "FilmPass False", "Other True"], _changes);
        Assert.Equal("Other", Subscriptions.GetActiveSubscriptionConfigForGroup("SkipAds")?.name);

        Pass(9 * Day);
        Subscriptions.StartSubscription("Other");
        var model = Subscriptions.GetSubscription("Other")!;
        Assert.Equal(TimeUtil.epoch.AddSeconds(model.startTime + 10 * Day), model.expireDate);
    }

    [Fact]
    public void An_evening_with_a_wrong_date_costs_no_more_than_that_evening()
    {
        var milk = Subscriptions.GetSubscriptionConfig("MilkRound")!;
        Subscriptions.StartSubscription(milk);
        Subscriptions.GetSubscription(milk)!.startTime += 365 * Day;
        Assert.Equal(0, Subscriptions.GetCurrentCollectionPeriod(milk));
        Pass(milk.collectionPeriod);
        Assert.True(Subscriptions.CanCollectPeriodicReward(milk, Subscriptions.GetCurrentCollectionPeriod(milk)));
    }

    public override void Dispose()
    {
        SubscriptionManager.subscriptionModifiedEvent -= Note;
        base.Dispose();
    }

    private void Note(SubscriptionConfig config) => _changes.Add($"{config.name} {Subscriptions.IsSubscriptionActive(config)}");

    private void End()
    {
        Browser.Open(Subscriptions.GetManageSubscriptionsUrl());
        Frames(30);
        Player.Tap("SubscriptionsPanel/EndButton");
        Assert.Equal(["BY THE MONTH", "The Milk Round", "Ends in 29d 3h", "Keep it", "Back"], Player.ReadTexts("SubscriptionsPanel"));
        Player.Tap("SubscriptionsPanel/BackButton");
        Frames(30);
    }

    private void Pass(int seconds)
    {
        Frames(1, seconds);
        WaitUntil(() => GameManager.IsReady() && !SessionManager.instance.savingUser);
        Frames(90, 1);
    }

    private void Buy(string bundle)
    {
        bool? succeeded = null;
        IAPManager.instance.Purchase(bundle, null, purchase => succeeded = purchase.succeeded);
        WaitUntil(() => Player.FindOrNull("StorePanel") != null);
        Frames(30);
        Player.Tap("StorePanel/BuyButton");
        WaitUntil(() => succeeded != null);
        Assert.True(succeeded);
    }
}
