using Moonforge.Collections;
using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Engine;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Input;
using Moonforge.Hud;
using Moonforge.LiveOps;
using Moonforge.Prestige;
using Moonforge.Production;
using Moonforge.Purchases;
using Moonforge.Session;
using Moonforge.Shop;
using Moonforge.Tests.Harness;
using Moonforge.Trophies;
using Moonforge.Tutorials;
using Moonforge.Views;

namespace Moonforge.Tests.LiveOps;

/// <summary>The Lantern Market as it ships, from its announcement until nothing is left of it.</summary>
public sealed class EventLifeTests : StartedGameTest
{
    private const string RUN = "001;lantern_event";
    private const int HOUR = 3600;
    private const int DAY = 24 * HOUR;

    private static UserEventManager Events => UserEventManager.instance;

    private static GameManager Game => GameManager.instance;

    private static UserModel Town => UserManager.instance.GetUser(GameMode.Default)!;

    private static UserEventScheduleConfig Run => Events.scheduleConfigsByName[RUN];

    [Fact]
    public void A_market_is_announced_played_left_and_paid_once()
    {
        StartGame();
        Town.prestigeModel.prestigeLevel = 5;
        UserManager.instance.SetFlag("tutorial_" + TutorialName.FTUEIntroduction, true);

        // Old players are given presents too.
        Town.timers["createdAt"] = Run.GetStartTimestamp();
        RestartAt(Run.GetStartTimestamp() - HOUR);
        Assert.Equal(RUN, Events.GetNextEventScheduledToStart()?.name);
        Assert.False(Events.CanActivateEvent(RUN));

        RestartAt(Run.GetStartTimestamp() + HOUR);
        Assert.NotNull(UserManager.instance.GetUser(GameMode.UserEvent));
        Frames(1, HOUR);
        WaitUntilFree(() => Player.ReadTexts("DialogCanvas").Any(text => text.Contains("the whole moon comes to buy")));
        Player.Tap("GoToEventButton");
        WaitForMode(GameMode.UserEvent);
        Frames(30);
        Assert.Null(Dialog);
        Assert.Equal(40, User!.resources["Points"]);
        User.resources["CraftingToken"] = 10;
        // Most of the others have fewer in the end.
        ResourceManager.instance.ModifyResourceAmount("LeaderboardToken", 60);
        WaitUntil(() => ProgressionLeaderboardManager.instance.GetCurrentPosition() > 0);
        Tap("EventLeaderboardButton");
        Assert.IsType<ProgressionLeaderboardDialog>(Dialog);

        RestartAt(Run.GetStartTimestamp() + DAY);
        Assert.Equal(GameMode.Default, Game.gameMode);
        Assert.False(Town.resources.ContainsKey("PaperLanterns"));
        Enter();
        Assert.Equal(60, User!.resources["LeaderboardToken"]);

        var (rivets, starglass) = (Town.resources.GetValueOrDefault("CraftingToken"), Town.resources["Premium"]);
        RestartAt(Run.GetEndTimestamp() + HOUR);
        WaitUntilFree(() => !UserManager.instance.GetFlag("HasUnclaimedUserEventRewards_" + RUN));
        Assert.IsType<UserEventCompleteDialog>(Dialog);
        Assert.Equal(rivets + 2, Town.resources["CraftingToken"]);
        Assert.Equal(starglass + 20, Town.resources["Premium"]);

        RestartAt(Run.GetEndTimestamp() + DAY);
        Frames(40, 1);
        Assert.Equal(starglass + 20, Town.resources["Premium"]);
        Assert.Contains(RUN, SavedTexts.Keys);

        RestartAt(Run.GetEndTimestamp() + Events.config!.prunePeriod);
        RestartProgram();
        SessionManager.instance.SaveUserImmediately();
        WaitUntil(() => !SessionManager.instance.savingUser);
        Assert.DoesNotContain(RUN, SavedTexts.Keys);
        Assert.Empty(Errors);
    }

    [Fact]
    public void Whoever_comes_back_hears_of_the_town_first()
    {
        BecomeKeeper();
        RestartAt(Run.GetStartTimestamp() - HOUR);
        Town.resources["Points"] = 1e6;
        InvestmentManager.instance.PurchaseInvestment("LanternStall", 1);
        foreach (var building in Town.investments.Values)
            building.automated = true;
        ViewManager.instance.CloseAllDialogs();

        FrameLoop.SetPaused(true);
        Frames();
        Time.Advance(2 * HOUR);
        FrameLoop.SetPaused(false);
        WaitUntil(() => Dialog != null);
        Assert.IsType<WelcomeBackDialog>(Dialog);
        ViewManager.instance.CloseAllDialogs();
        WaitUntil(() => Dialog is UserEventInfoDialog);
    }

    [Fact]
    public void Taps_lead_from_a_letter_to_the_market_and_home_again()
    {
        BecomeKeeper();
        RestartAt(Run.GetStartTimestamp() + HOUR);
        WaitUntilFree(() => Dialog is UserEventInfoDialog);
        Tap("CloseButton");
        Tap("SettingsButton");
        Tap("SettingsMoreCellLayout/Button");
        var sparks = Town.resources.GetValueOrDefault("Workers");
        Tap("ClaimButton");
        Assert.Equal(sparks + 40, Town.resources["Workers"]);
        WaitUntilFree(() => Dialog == null);

        Assert.NotNull(Player.FindOrNull("TrophiesButton"));
        Tap("MenuButton");
        Tap("EventButton");
        Tap("GoToEventButton");
        WaitForMode(GameMode.UserEvent);
        WaitUntilFree(() => Dialog == null);
        Tap("GeneratorLocator2/PurchaseButton");
        Assert.Equal(1, InvestmentManager.instance.GetInvestmentLevel("SoupKettle"));
        DialogHelper.DisplayProgressionLeaderboardDialog();
        WaitUntil(() => !Dialog!.areSelectableComponentsDisabled);
        Tap("Page2Button");
        Assert.Contains("Trade your way to the top", Player.ReadTexts("DialogCanvas"));
        Assert.Contains("#1", Player.ReadTexts("DialogCanvas"));
        Tap("CloseButton");
        User!.resources["CraftingToken"] = 10;
        ResourceManager.instance.ModifyResourceAmount("LeaderboardToken", 60);
        WaitUntil(() => ProgressionLeaderboardManager.instance.GetCurrentPosition() > 0);
        WaitUntilFree(() => Dialog == null);
        WaitUntil(() => Player.FindOrNull("DailyButton") != null);
        Assert.Null(Player.FindOrNull("TrophiesButton"));
        Tap("DailyButton");
        Assert.Contains(Player.ReadTexts("DialogCanvas"), text => text.StartsWith("Folding Table:"));
        Tap("CloseButton");
        Tap("AdHocAdLocator1/FilmSpot(Clone)");
        Assert.Contains("1 Blueprint", Player.ReadTexts("DialogCanvas"));
        Tap("CloseButton");
        Tap("UserEventPromoLocator1/Button");
        Assert.Equal(["Sell 10,000 worth of soup.", "Done", "0/10,000"], Player.ReadTexts("TrophyTierCell(Clone)/Texts"));
        Tap("CloseButton");
        // The greeting after a time away leads there too, and looks for a goal that is still open.
        TrophyManager.instance.SetAchievedTier("MarketSoup", "UserEventAchievement", 4);
        IdleManager.instance.TryDisplayWelcomeBackDialog(new() { ["Points"] = 9 }, HOUR);
        Frames(40);
        Assert.Contains("Next goal", Player.ReadTexts("DialogCanvas"));
        Tap("MilestoneCell");
        Tap("MainGameButton");
        WaitForMode(GameMode.Default);

        RestartAt(Run.GetEndTimestamp() + HOUR);
        WaitUntilFree(() => Dialog is UserEventCompleteDialog);
        Frames(30);
        var texts = Player.ReadTexts("DialogCanvas");
        Assert.Contains(texts, text => text.StartsWith("Place "));
        Assert.Contains("10", texts);
        Assert.Contains("2", texts);
        Tap("ContinueButton");
        Assert.IsNotType<UserEventCompleteDialog>(Dialog);
        Assert.Empty(Errors);
    }

    [Fact]
    public void What_was_done_in_a_market_survives_a_new_session()
    {
        BecomeKeeper();
        RestartAt(Run.GetStartTimestamp() + HOUR);
        Enter();
        User!.resources["UpgradeToken"] = 7;
        SessionManager.instance.RestartSession(forceHardRestart: false, forceDLCUpdate: false);
        WaitForRestart();
        Assert.Equal(GameMode.UserEvent, Game.gameMode);
        Assert.Equal(7, User!.resources["UpgradeToken"]);
        Assert.Empty(Errors);
    }

    [Fact]
    public void What_was_bought_at_a_market_outlasts_a_power_cut()
    {
        BecomeKeeper();
        RestartAt(Run.GetStartTimestamp() + HOUR);
        Enter();
        User!.resources["Points"] = 1e6;
        SessionManager.instance.SaveUserImmediately();
        Frames(2);
        InvestmentManager.instance.PurchaseInvestment("FoldingTable", 3);
        Frames(20, 0.1);
        KillProgram();
        StartGame();
        Assert.Equal(3, Events.GetEventUserModel(RUN)!.investments["FoldingTable"].level);
    }

    [Fact]
    public void A_start_with_a_wrong_date_costs_nobody_his_market()
    {
        BecomeKeeper();
        RestartAt(Run.GetStartTimestamp() + HOUR);
        Enter();
        User!.resources["UpgradeToken"] = 7;
        RestartAt(Run.GetStartTimestamp() + 400 * DAY);
        RestartAt(Run.GetStartTimestamp() + 2 * HOUR);
        Enter();
        Assert.Equal(7, User!.resources["UpgradeToken"]);
    }

    [Fact]
    public void A_market_that_closes_leads_home_and_pays_as_soon_as_the_place_is_known()
    {
        BecomeKeeper();
        RestartAt(Run.GetEndTimestamp() - HOUR);
        Enter();
        User!.resources["CraftingToken"] = 10;
        var rivets = Town.resources.GetValueOrDefault("CraftingToken");
        Frames(1, HOUR);
        WaitUntilFree(() => Player.ReadTexts("DialogCanvas").Any(text => text.Contains("Home we go")));
        Services.Backend.Failure = asked => asked == "ExecuteCloudScript" ? PlayFabErrorCode.Unknown : null;
        ViewManager.instance.CloseAllDialogs();
        WaitForMode(GameMode.Default);
        // A restart in the middle of the question.
        WaitUntilFree(() => Dialog is LoadingDialog);
        Game.StartSteps(Game.SoftRestart());
        WaitForRestart();
        Assert.Null(Dialog);
        Frames(40, 1);
        Assert.IsNotType<UserEventCompleteDialog>(Dialog);
        Assert.Equal(rivets, Town.resources.GetValueOrDefault("CraftingToken"));

        Services.Backend.Failure = null;
        Game.StartSteps(Game.SoftRestart());
        WaitForRestart();
        WaitUntilFree(() => Dialog is UserEventCompleteDialog);
        Assert.Equal(rivets + 2, Town.resources["CraftingToken"]);
    }

    [Fact]
    public void A_market_that_closes_while_its_keeper_is_at_home_pays_there()
    {
        BecomeKeeper();
        RestartAt(Run.GetEndTimestamp() - HOUR);
        Enter();
        User!.resources["Workers"] = 50;
        User.resources["Points"] = 1e9;
        InvestmentManager.instance.PurchaseInvestment("FoldingTable", 60);
        Game.StartSteps(Game.SwitchModeToDefault());
        WaitForMode(GameMode.Default);
        WaitUntilFree(() => Dialog == null);
        Frames(40, 1);
        Assert.True(UserManager.instance.GetFlag("HasUnclaimedUserEventRewards_" + RUN));
        Frames(1, HOUR);
        WaitUntilFree(() => Dialog is UserEventCompleteDialog);
        Assert.False(UserManager.instance.GetFlag("HasUnclaimedUserEventRewards_" + RUN));
        // There were no Rivets that could have come along.
        var converted = Assert.Single(((UserEventCompleteDialog)Dialog!).convertedResourceCellLayout!.GetCells());
        Assert.Equal("Workers", converted.data!.resourceName);
        Assert.Equal(1, Events.GetEventUserModel(RUN)!.trophies!["UserEventAchievement"]["MarketStalls"].claimedTier);
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_market_is_still_paid_when_the_next_one_is_over_too()
    {
        BecomeKeeper();
        RestartAt(Run.GetEndTimestamp() - HOUR);
        Enter();
        User!.resources["CraftingToken"] = 10;
        var rivets = Town.resources.GetValueOrDefault("CraftingToken");
        RestartAt(Events.scheduleConfigsByName["002;lantern_event"].GetEndTimestamp() + HOUR);
        WaitUntilFree(() => Dialog is UserEventCompleteDialog);
        Assert.Equal(rivets + 2, Town.resources["CraftingToken"]);
        Assert.False(UserManager.instance.GetFlag("HasUnclaimedUserEventRewards_" + RUN));
        Assert.Empty(Errors);
    }

    [Fact]
    public void The_workbench_tells_how_the_market_stands()
    {
        BecomeKeeper();
        RestartAt(Run.GetEndTimestamp() - HOUR);
        Enter();
        WaitUntilFree(() => Player.FindOrNull("EventCraftingButton") != null);
        Tap("EventCraftingButton");
        var bench = Assert.IsType<EventCraftingDialog>(Dialog);
        Assert.StartsWith("Open for: \n59m ", bench.timerText!.Text);
        Assert.Equal("N/A", bench.positionText!.Text);
        Assert.Null(Player.FindOrNull("CurrentTierCell"));

        // Somebody has more.
        ResourceManager.instance.ModifyResourceAmount("LeaderboardToken", 94);
        Frames(1, 10 * 60);
        WaitUntil(() => Player.FindOrNull("CurrentTierCell") != null);
        Assert.StartsWith("Open for: \n49m ", bench.timerText.Text);
        Assert.Equal("2", bench.positionText.Text);
        Assert.Equal("#2-3", bench.currentTierCell!.label!.Text);

        Assert.Null(Player.FindOrNull("PreviousPageButton"));
        Tap("NextPageButton");
        Tap("NextPageButton");
        Assert.Equal(2, bench.pageScroller!.Page);
        Assert.Null(Player.FindOrNull("NextPageButton"));
        Assert.NotNull(Player.FindOrNull("PreviousPageButton"));

        // Large amounts keep to their card.
        ResourceManager.instance.ModifyResourceAmount("PaperLanterns", 1e12);
        ResourceManager.instance.ModifyResourceAmount("CandiedDust", 1e12);
        bench.cellLayout!.GetCell(0)!.OnClick();
        Tap("CraftAmountButton");
        Tap("CraftAmountButton");
        var amounts = bench.craftRecipeCellLayout!.GetCell(1)!.Object.GetComponentsBelow<FitsParent>()[0].Object;
        Assert.True(amounts.Width > amounts.Parent!.Width);
        Assert.Equal(amounts.Parent.Width, amounts.Width * amounts.LocalScale.X, 0.1f);

        // All of it is to be seen in a wide window, too.
        Display.SetPixelSize(1600, 900);
        Frames(2);
        Assert.InRange(bench.root.Height / 2 - bench.root.AnchoredPosition.Y, 0, Display.Size.Y / 2);

        bench.cellLayout.GetCell(3)!.OnClick();
        var bar = Assert.IsType<ProgressionLeaderboardDialog>(Dialog).timerProgressBar!;
        Assert.InRange(bar.currentValue / bar.maxValue, 0.99, 0.995);
        Assert.Empty(Errors);
    }

    [Fact]
    public void Guides_lead_from_the_first_stall_to_the_first_trade()
    {
        BecomeKeeper();
        RestartAt(Run.GetStartTimestamp() + HOUR);
        Enter();
        Frames(60);
        ViewManager.instance.CloseAllDialogs();
        var tutorials = TutorialManager.instance;
        tutorials.config!.prereqs = null;
        tutorials.TryTriggerTutorial("MarketStall");
        Frames(30);
        Assert.Null(ViewManager.instance.speech);
        Tap("GeneratorLocator1/PurchaseButton");
        WaitUntilFree(() => Dialog == null);
        Player.Tap("GeneratorLocator1/BuildingImage");
        WaitUntil(() => tutorials.GetActiveTutorial("MarketPile")?.initialized == true);
        ViewManager.instance.CloseAllDialogs();
        InvestmentManager.instance.ModifyInvestmentStorage("FoldingTable", 1e6);
        WaitUntil(() => Player.FindOrNull("EventCraftingButton/TutorialPointerTopDown(Clone)") != null);
        Tap("EventCraftingButton");
        WaitUntil(() => Player.FindOrNull("CraftButton/TutorialPointerTopDown(Clone)") != null);
        Tap("CraftButton");
        WaitUntil(() => tutorials.IsTutorialFinished("MarketStall"));
        Assert.Empty(Errors);
    }

    /// <summary>The town's orbit is over while its keeper reads of the market.</summary>
    [Fact]
    public void What_begins_anew_at_home_leaves_the_market_as_it_is()
    {
        ComeHomeToLastCrater();
        WaitUntilFree(() => Dialog == null);

        DialogHelper.DisplayUserEventInfoDialog();
        PrestigeManager.instance.SetCycleStartTimestamp(1, Run.GetStartTimestamp() - 7 * DAY);
        WaitUntil(() => PrestigeManager.instance.resetting);
        Player.Tap("GoToEventButton");
        WaitForMode(GameMode.UserEvent);
        Frames(100);
        ViewManager.instance.CloseAllDialogs();
        Frames(300);
        Assert.Equal(7, InvestmentManager.instance.GetInvestmentLevel("FoldingTable"));

        Game.StartSteps(Game.SwitchModeToDefault());
        WaitForMode(GameMode.Default);
        WaitUntilFree(() => Player.ReadTexts("DialogCanvas").Contains("THE SMALL ONES REST"));
        Assert.Equal(1, Town.prestigeModel.cycle);
        Assert.Empty(Errors);
    }

    [Fact]
    public void Whoever_reads_of_a_new_orbit_and_hurries_to_the_market_finds_it_as_it_was()
    {
        ComeHomeToLastCrater();
        WaitUntilFree(() => Dialog == null && Player.FindOrNull("MenuButton") != null);
        Tap("MenuButton");
        PrestigeManager.instance.SetCycleStartTimestamp(1, Run.GetStartTimestamp() - 7 * DAY);
        WaitUntilFree(() => Player.ReadTexts("DialogCanvas").Contains("THE SMALL ONES REST"));
        Frames(30);
        Player.Tap("AcceptButton");
        // As fast as fingers go, whatever lies over it.
        while (GameManager.IsReady())
        {
            if ((Player.FindOrNull("GoToEventButton") ?? Player.FindOrNull("EventButton")) is { } way)
            {
                var place = way.GetComponentInParents<Canvas>()!.WorldToScreen(way.ToWorld(way.LocalRect.Center));
                InputQueue.PointerDown(place);
                InputQueue.PointerUp(place);
            }
            Frames(3);
        }
        WaitUntil(() => GameManager.IsReady());
        Assert.Equal(7, Events.GetEventUserModel(RUN)!.investments["FoldingTable"].level);
        Assert.Equal(2, Town.prestigeModel.cycle);
        Assert.Empty(Errors);
    }

    [Fact]
    public void What_was_paid_for_at_home_waits_there()
    {
        BecomeKeeper();
        RestartAt(Run.GetStartTimestamp() + HOUR);
        Enter();
        var sparks = Town.resources["Workers"];
        Town.pendingPurchases = new()
        {
            ["moonforge.offer_499"] = new() { rewards = [new ResourceReward { resourceName = "Workers", amount = 700 }] },
        };
        Services.Store.Buy("moonforge.offer_499");
        Frames(30);
        Player.Tap("StorePanel/BuyButton");
        Frames(60);
        SubscriptionManager.instance.StartSubscription("MilkRound");
        Game.StartSteps(Game.SwitchModeToDefault());
        WaitForMode(GameMode.Default);
        Frames(60);
        Assert.Equal(sparks + 700 + 50, Town.resources["Workers"]);
    }

    [Fact]
    public void What_was_bought_on_the_way_to_a_market_waits_at_home()
    {
        BecomeKeeper();
        RestartAt(Run.GetStartTimestamp() + HOUR);
        var sparks = Town.resources["Workers"];
        var offer = new IAPConverterShopItemConfig { name = "Special", overrideIAPBundleName = "Offer499" };
        offer.AddIAPFillerReward(new ResourceReward { resourceName = "Workers", amount = 700 });
        IAPManager.instance.Purchase("Offer499", null, null, offer);
        WaitUntil(() => Player.FindOrNull("StorePanel") != null);
        Frames(30);
        Services.Backend.Delay = 1;
        Player.Tap("StorePanel/BuyButton");
        Enter();
        Frames(120);
        Game.StartSteps(Game.SwitchModeToDefault());
        WaitForMode(GameMode.Default);
        WaitUntil(() => !IAPManager.instance.HasPendingPurchase());
        Assert.Equal(sparks + 700, Town.resources["Workers"]);
    }

    [Fact]
    public void The_others_begin_with_nothing_too_and_each_time_somebody_else_wins()
    {
        BecomeKeeper();
        var (first, second) = (Run, Events.scheduleConfigsByName["002;lantern_event"]);
        Assert.Empty(GetOthers(first, 0));
        Assert.InRange(GetOthers(first, 0.5)[0].laurels, 40, 50);
        var winners = GetOthers(first, 1);
        Assert.Equal((95, 5), (winners[0].laurels, winners[^1].laurels));
        Assert.NotEqual(winners[0].name, GetOthers(second, 1)[0].name);
    }

    [Fact]
    public void Whoever_has_done_all_at_a_market_hears_what_is_left()
    {
        BecomeKeeper();
        RestartAt(Run.GetStartTimestamp() + HOUR);
        Enter();
        while (!PrestigeManager.instance.CanPrestige())
        {
            PrestigeManager.instance.SkipNextQuestRewardsDisplay();
            PrestigeManager.instance.ClaimNextQuest();
        }
        WaitUntilFree(() => Player.FindOrNull("QuestCompleteTag") != null && Dialog == null);
        Assert.Equal(["All quests done. What now?"], Player.ReadTexts("QuestCompleteTag"));
        Tap("QuestCompleteTag");
        Assert.Equal(
            ["All done here! From now on, only one thing counts: Laurels.", "Prospector", "OK"], Player.ReadTexts("NarratorConfirmDialog"));
        Tap("AcceptButton");
        Assert.Null(Dialog);
        Assert.Empty(Errors);
    }

    /// <summary>Who stands on a run's leaderboard when a part of it is over, from the top down.</summary>
    private List<(string name, double laurels)> GetOthers(UserEventScheduleConfig run, double part)
    {
        var (start, end) = (run.GetStartTimestamp(), run.GetEndTimestamp());
        Time.Advance(start + part * (end - start) - TimeUtil.GetDeviceTime());
        var call = Services.Backend.GetLeaderboard(run.GetProgressionLeaderboardName(), 0, 100);
        WaitUntil(() => call.isDone);
        return [.. call.result!.Where(entry => entry.PlayFabId != PlayFabManager.instance.playFabId)
            .Select(entry => (entry.DisplayName, Math.Floor(entry.StatValue / ProgressionLeaderboardScore.PRIMARY_SCORE_BUFF)))];
    }

    /// <summary>A player who has come far enough for markets, and has only just come: others get presents in between.</summary>
    private void BecomeKeeper()
    {
        StartGame();
        Town.prestigeModel.prestigeLevel = 5;
        Town.timers["createdAt"] = Run.GetStartTimestamp();
        UserManager.instance.SetFlag("tutorial_" + TutorialName.FTUEIntroduction, true);
    }

    private void Enter()
    {
        Game.StartSteps(Game.SwitchModeToUserEvent(RUN));
        WaitForMode(GameMode.UserEvent);
    }

    private void Tap(string path)
    {
        Player.Tap(path);
        Frames(40);
    }

    private void WaitForMode(GameMode gameMode) => WaitUntil(() => Game.gameMode == gameMode && GameManager.IsReady());

    /// <summary>Puts away whatever else there is to say.</summary>
    private void WaitUntilFree(Func<bool> condition) => WaitUntil(() =>
    {
        if (condition())
            return true;
        if (Dialog is not (null or LoadingDialog))
            ViewManager.instance.CloseAllDialogs();
        return false;
    });

    private void RestartAt(int serverTime)
    {
        SessionManager.instance.SaveUserImmediately();
        RestartProgram(() => Time.Advance(serverTime - TimeUtil.GetDeviceTime()));
        WaitUntil(() => !SessionManager.instance.savingUser);
    }

    /// <summary>With a stall at the market that has seven levels.</summary>
    private void ComeHomeToLastCrater()
    {
        BecomeKeeper();
        Town.prestigeModel.prestigeLevel = 12;
        RestartAt(Run.GetStartTimestamp() + HOUR);
        Enter();
        InvestmentManager.instance.SetInvestmentLevel("FoldingTable", 7);
        Game.StartSteps(Game.SwitchModeToDefault());
        WaitForMode(GameMode.Default);
    }
}
