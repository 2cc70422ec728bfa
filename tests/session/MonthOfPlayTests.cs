using System.Reflection;
using Halvix;
using Moonforge.Ads;
using Moonforge.Bench;
using Moonforge.Collections;
using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Engine;
using Moonforge.Engine.Scene;
using Moonforge.Hud;
using Moonforge.LiveOps;
using Moonforge.Prestige;
using Moonforge.Purchases;
using Moonforge.Services;
using Moonforge.Session;
using Moonforge.Shop;
using Moonforge.Tests.Harness;
using Moonforge.Views;

namespace Moonforge.Tests.Session;

/// <summary>Somebody plays every day of a month, at two Lantern Markets too, and closes the window whenever he likes.</summary>
public sealed class MonthOfPlayTests : StartedGameTest
{
    private const int DAYS = 30;
    private const int NIGHT = 23 * 3600;
    private const int SECONDS_PER_LOOK = 3;
    private const string POINTS = "Points";
    private const string PREMIUM = "Premium";

    /// <summary>What a whole month may complain of, and why.</summary>
    private static readonly string[] s_meant =
    [
        // The store's own page of offers, which a desktop doesn't have. Told at each start.
        "IAP Store Promotion is disabled in iap.json",
    ];

    private readonly Keeper m_keeper = new(Habit.Ordinary, () => ViewManager.instance.GetGameboard());

    /// <summary>The town's balances as somebody knows them who has only heard of each change.</summary>
    private readonly Dictionary<string, double> m_book = [];

    public MonthOfPlayTests()
    {
        Time.UtcNow = new(2026, 12, 20, 7, 0, 0, DateTimeKind.Utc);
        Services.Backend.SetTitleData("NewsPayload", """{"config":{}}""");
        ResourceManager.resourceAmountModifiedEvent += Note;
    }

    protected override bool HasCalendar => true;

    private static GameManager Game => GameManager.instance;

    private static ResourceManager Purse => ResourceManager.instance;

    private static UserModel Town => UserManager.instance.GetUser(GameMode.Default)!;

    /// <summary>In turn, a moment in which somebody closes the window.</summary>
    private Action[] OddMoments =>
    [
        () => ViewManager.instance.StackDialog<SettingsDialog>(),
        () => SessionManager.instance.SaveUserImmediately(),
        () => PrestigeManager.instance.Prestige(1, showRewards: true),
        PayAtTheStore,
        () => Game.StartSteps(Game.SoftRestart()),
        // On the way to a market, when there is one.
        () => _ = EnterMarket() || RewardVideoManager.instance.TryDisplayRewardVideo("SparksVideo", null),
        () => TryStayInMarket(),
    ];

    [Fact]
    public void A_month_leaves_no_false_word_no_lost_coin_and_nothing_behind()
    {
        StartGame();
        foreach (var name in Purse.resourceConfigsByName.Keys)
            m_book[name] = FirstAmount(name);
        for (var day = 0; day < DAYS; day++)
        {
            DoChores(day);
            Play(minutes: 2);
            VisitMarket();
            // In the third week the window stays open, and is minimised at night.
            if (day is > 13 and < 21)
                SleepMinimised();
            else
                CloseWindow(day);
            CheckBalances(day);
            if (day == 20)
                CheckWhatTheWeekLeft();
        }
        Assert.True(PrestigeManager.instance.GetTotalPrestigeLevel() > 4);
        Assert.Empty(Complaints.Except(s_meant));
    }

    public override void Dispose()
    {
        ResourceManager.resourceAmountModifiedEvent -= Note;
        base.Dispose();
    }

    private static double FirstAmount(string resource) => SessionManager.instance.GetDefaultUser()!.resources.GetValueOrDefault(resource);

    private void Note(string resource, double change)
    {
        if (Purse.GetGameModeForUser(resource, Game.gameMode) != GameMode.UserEvent)
            m_book[resource] = Math.Max(0, Math.Floor(m_book.GetValueOrDefault(resource)) + change);
    }

    /// <summary>Light stays behind in each crater, so only the rest is in the book for good.</summary>
    private void CheckBalances(int day)
    {
        foreach (var (name, amount) in m_book.Where(entry => entry.Key != POINTS))
            Assert.Equal((day, name, amount), (day, name, Math.Floor(Town.resources.GetValueOrDefault(name))));
        var recorded = Purse.GetResourceCareerEarned(PREMIUM) + Purse.GetResourceCareerBought(PREMIUM) - Purse.GetResourceCareerSpent(PREMIUM);
        Assert.Equal(Purse.GetResourceAmount(PREMIUM), FirstAmount(PREMIUM) + recorded);
    }

    /// <summary>A program that has run for a week has little more in it than one that has just started.</summary>
    private void CheckWhatTheWeekLeft()
    {
        var (parts, listeners) = Count();
        RestartProgram();
        var (freshParts, freshListeners) = Count();
        Assert.InRange(parts, 1, freshParts * 1.05);
        Assert.InRange(listeners, 1, freshListeners * 1.05);
    }

    /// <summary>
    /// What there is in the scene, and who listens to the game's own events. What rests in the pools is only as much as was ever
    /// seen at once.
    /// </summary>
    private (int Parts, int Listeners) Count()
    {
        ViewManager.instance.CloseAllDialogs();
        foreach (var pool in AssetPoolManager.instance.Object.Children)
            SceneObjectUtil.DestroyChildren(pool, immediate: true);
        Frames(60);
        var events = typeof(GameManager).Assembly.GetTypes().Where(type => !type.ContainsGenericParameters)
            .SelectMany(type => type.GetFields(BindingFlags.Static | BindingFlags.NonPublic))
            .Where(field => field.FieldType.IsSubclassOf(typeof(Delegate)) && !field.Name.Contains('<'));
        return (SceneTree.Roots.Sum(root => root.GetComponentsBelow<Component>(includeInactive: true).Count),
            events.Sum(field => ((Delegate?)field.GetValue(null))?.GetInvocationList().Length ?? 0));
    }

    /// <summary>Who begins a crater with much to train and to draw takes longer to earn something there.</summary>
    private void Play(double minutes)
    {
        const int PATIENCE = 600;
        var earned = Purse.GetResourceCareerEarned(POINTS);
        for (var passed = 0;
            passed < minutes * 60 || (passed < PATIENCE && Purse.GetResourceCareerEarned(POINTS) <= earned);
            passed += SECONDS_PER_LOOK)
        {
            Frames(10, SECONDS_PER_LOOK / 10.0);
            if (!GameManager.IsReady() || PrestigeManager.instance.resetting)
                continue;
            ViewManager.instance.CloseAllDialogs();
            m_keeper.Tap();
            m_keeper.Decide();
        }
        WaitUntil(() => GameManager.IsReady() && !PrestigeManager.instance.resetting);
        Assert.True(Purse.GetResourceCareerEarned(POINTS) > earned, "There was nothing to do.");
    }

    private void DoChores(int day)
    {
        ViewManager.instance.CloseAllDialogs();
        ExpeditionManager.instance.ClaimTodaysRewards();
        InboxManager.instance.ClaimAndDisplayAllInboxItems();
        var subscriptions = SubscriptionManager.instance;
        foreach (var subscription in subscriptions.activeSubscriptionConfigs)
            subscriptions.CollectPeriodicReward(subscription, subscriptions.GetCurrentCollectionPeriod(subscription));
        ViewManager.instance.CloseAllDialogs();
        if (day == 3)
            Buy("MilkRound");
        if (RewardVideoManager.instance.TryDisplayRewardVideo("SparksVideo", null))
            Frames((int)(FilmPanel.Length + 4) * 3, 1.0 / 3);
        ViewManager.instance.CloseAllDialogs();
    }

    private void Buy(string name)
    {
        ShopManager.instance.PurchaseShopItem(ShopManager.instance.GetShopItemConfig(name));
        WaitUntil(() => Player.FindOrNull("StorePanel") != null);
        Frames(30);
        Player.Tap("StorePanel/BuyButton");
        WaitUntil(() => !IAPManager.instance.HasPendingPurchase());
        ViewManager.instance.CloseAllDialogs();
    }

    private void PayAtTheStore()
    {
        ShopManager.instance.PurchaseShopItem(ShopManager.instance.GetShopItemConfig("StarglassHandful"));
        WaitUntil(() => Player.FindOrNull("StorePanel") != null);
        Frames(30);
        Player.Tap("StorePanel/BuyButton");
    }

    private static bool EnterMarket()
    {
        var events = UserEventManager.instance;
        if (!events.IsReadyAndUnlocked() || events.GetEligibleScheduleName() is not { } market || !events.CanActivateEvent(market))
            return false;
        // As on every way there: what is shown of the town has no business at a market.
        ViewManager.instance.CloseAllDialogs();
        Game.StartSteps(Game.SwitchModeToUserEvent(market));
        return true;
    }

    private bool TryStayInMarket()
    {
        if (!EnterMarket())
            return false;
        WaitUntil(() => GameManager.IsReady() && Game.gameMode == GameMode.UserEvent);
        return true;
    }

    private void VisitMarket()
    {
        if (!TryStayInMarket())
            return;
        Play(minutes: 1);
        Game.StartSteps(Game.SwitchModeToDefault());
        WaitUntil(() => GameManager.IsReady() && Game.gameMode == GameMode.Default);
        // Some of what is won there is paid out at home, which the news of it doesn't tell.
        foreach (var name in m_book.Keys)
            m_book[name] = Purse.GetResourceAmount(name);
    }

    private void CloseWindow(int day)
    {
        OddMoments[day % OddMoments.Length]();
        Frames(day % 4);
        RestartProgram(() => Time.Advance(NIGHT));
    }

    private void SleepMinimised()
    {
        FrameLoop.SetPaused(true);
        Frames(30);
        Time.Advance(NIGHT);
        FrameLoop.SetPaused(false);
        Frames(60);
    }
}
