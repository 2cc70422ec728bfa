using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Engine.Input;
using Moonforge.Engine.Scene;
using Moonforge.LiveOps;
using Moonforge.Prestige;
using Moonforge.Production;
using Moonforge.Shop;
using Moonforge.Tests.Harness;
using Moonforge.Trophies;
using Moonforge.Tutorials;
using Moonforge.Views;
using Moonforge.Workers;

namespace Moonforge.Tests.Tutorials;

/// <summary>Towns that are further than the guide thinks: from before there was one, or moved on behind its back.</summary>
public sealed class OlderTownTests : NewcomerTest
{
    private static TutorialManager Tutorials => TutorialManager.instance;

    [Theory]
    [InlineData(2, "FTUETutorialAutomation", "BottomHUDPanel")]
    [InlineData(3, "FTUETutorialWorker", "BottomHUDPanel")]
    [InlineData(4, null, "")]
    public void Whoever_is_beyond_a_crater_knows_what_it_teaches(int crater, string? phase, string hidden)
    {
        OpenCrater(crater);
        Assert.Equal(phase, Tutorials.GetActiveFTUE()?.config!.name);
        string[] parts =
        [
            "BottomHUDPanel", "PremiumResourceContainer", "PrestigeInfoContainer", "SecondaryResourceContainer", "TrackedResourceContainer",
            "QuestTrophyCellLayout",
        ];
        // Somebody may be just telling of the first job.
        Player.Tap("ScrollRect");
        Frames(120);
        Player.Tap("ScrollRect");
        Frames(30);
        Assert.Equal(hidden, string.Join(" ", parts.Where(part => Player.FindOrNull(part) == null)));
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_job_left_behind_in_an_earlier_crater_hides_none_of_the_new_ones()
    {
        StartGame();
        Finish(TutorialName.FTUEIntroduction);
        Finish(TutorialName.FTUEAutomation);
        OpenCrater(3);
        Assert.Equal(PrestigeManager.instance.GetCurrentlyDisplayedQuests()!.Count, TrophyManager.instance.GetQuestCellLimit());
        Assert.NotEqual(1, TrophyManager.instance.GetQuestCellLimit());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_map_is_shown_once_also_to_who_left_while_the_keeper_walked(bool leaves)
    {
        OpenCrater(5);
        LookAtMap();
        if (leaves)
        {
            RestartProgram();
            Frames(60);
            LookAtMap();
        }
        for (var i = 0; i < 3 && !Tutorials.IsTutorialFinished(TutorialName.FTUEMap); i++)
        {
            Player.Tap("ScreenPanel");
            Frames(90);
        }
        Assert.True(Tutorials.IsTutorialFinished(TutorialName.FTUEMap));
        Assert.Empty(Errors);
    }

    [Fact]
    public void Nobody_stands_before_the_chest_that_he_speaks_of()
    {
        OpenCrater(9);
        LookAtMap();
        Read();
        Frames(60);
        var speech = (NarratorDialog)ViewManager.instance.speech!;
        Assert.StartsWith("A district that shines owes you a chest", speech.messageText!.Text);
        var chest = ((WorldMapScreen)ViewManager.instance.activeScreen!).GetMapCellForPrestigeLevel(1)!.mapNode!.rewardsButton!.Object;
        Assert.True(speech.messageContainer!.ToLocal(chest.Position).Y > speech.messageContainer.LocalRect.Top);
        Assert.Empty(Errors);
    }

    [Fact]
    public void Nobody_goes_on_about_the_map_once_it_is_left()
    {
        OpenCrater(5);
        LookAtMap();
        WaitUntil(() => ViewManager.instance.speech != null);
        Player.Type(Key.Escape);
        WaitUntil(() => ViewManager.instance is { activeScreen: null, loadingScreen: false });
        Frames(30);
        Assert.Null(ViewManager.instance.speech);
        LookAtMap();
        WaitUntil(() => ViewManager.instance.speech != null);

        // Who takes the chest without a word isn't sent back for it.
        ((WorldMapScreen)ViewManager.instance.activeScreen!).GetMapCellForPrestigeLevel(1)!.TryClaimReward();
        ViewManager.instance.CloseAllDialogs();
        ViewManager.instance.UnloadActiveScreen();
        WaitUntil(() => ViewManager.instance is { activeScreen: null, loadingScreen: false });
        ViewManager.instance.LoadScreen<WorldMapScreen>();
        WaitUntil(() => Tutorials.IsTutorialFinished(TutorialName.FTUEMap));
    }

    [Fact]
    public void Whoever_has_learned_all_finds_the_ways_to_the_shop_at_once()
    {
        OpenCrater(3);
        Assert.Null(Player.FindOrNull("AddResourcesButton"));
        Tutorials.GetActiveFTUE()!.FinishTutorial();
        Frames(2);
        Assert.NotNull(Player.FindOrNull("PremiumResourceContainer/AddResourcesButton"));
    }

    [Fact]
    public void One_job_at_a_time_also_after_a_restart()
    {
        OpenCrater(2);
        Finish(TutorialName.FTUEAutomateCollector);
        Finish(TutorialName.FTUEAutomateSeller);
        Tutorials.GetActiveFTUE()!.RefreshQuests();
        Assert.Equal(3, PrestigeManager.instance.GetCurrentlyDisplayedQuests().Count);
        RestartProgram();
        Assert.Equal(1, TrophyManager.instance.GetQuestCellLimit());
        Assert.Equal(1, ViewManager.instance.GetGameboardPanel()!.topHUDPanel!.topPanelInstance!.questTrophyCellLayout!.GetCellCount());
    }

    [Fact]
    public void Whoever_looks_at_the_map_late_hears_of_his_house_at_once()
    {
        OpenCrater(6);
        Tutorials.GetActiveFTUE()!.FinishTutorial();
        Assert.Equal(TutorialName.FTUEHomebase, Tutorials.GetActiveFTUE()?.config!.name);
    }

    [Fact]
    public void A_market_is_announced_when_the_guide_has_spoken()
    {
        StartGame();
        TestEvents.Open("Festival");
        User!.flags.Remove("HasSeenEventInterstitial_Festival");
        OpenCrater(5);
        WaitUntil(() => ViewManager.instance.speech != null);
        Frames(120);
        Assert.Null(Dialog);
        Read();
        WaitUntil(() => Dialog is UserEventInfoDialog);
    }

    [Fact]
    public void Two_who_have_something_to_say_take_turns()
    {
        StartGame();
        TestEvents.Open("Festival");
        Finish(TutorialName.FTUEMap);
        OpenCrater(6);
        Assert.Equal("A house comes with the job. There's no soup in it yet.", Read());
        Assert.Equal("The market's open! I was there first. Look in the menu.", Read());
        Player.Tap("MenuButton");
        Frames(60);
        var hand = Assert.Single(ViewManager.instance.GetGameboardPanel()!.Object.GetComponentsBelow<TutorialUIPointer>());
        Assert.Equal("EventButton", hand.Object.Parent!.Name);

        // Whoever has been there knows the way.
        DialogHelper.DisplayUserEventInfoDialog();
        OpenCrater(6);
        Assert.False(Tutorials.IsTutorialActive("MarketMenu"));
    }

    [Fact]
    public void The_hand_finds_the_market_again_when_the_menu_was_closed()
    {
        StartGame();
        TestEvents.Open("Festival");
        Finish(TutorialName.FTUEMap);
        Finish(TutorialName.FTUEHomebase);
        OpenCrater(6);
        Read();
        Player.Tap("MenuButton");
        Frames(60);
        Assert.NotNull(Player.FindOrNull("EventButton/TutorialPointerTopDown(Clone)"));
        Player.Type(Key.Escape);
        Frames(60);
        Assert.NotNull(Player.FindOrNull("PointerTarget/TutorialPointerTopDown(Clone)"));

        // Whoever has got there by another way needs it no more.
        DialogHelper.DisplayUserEventInfoDialog();
        Frames(30);
        ViewManager.instance.CloseAllDialogs();
        Frames(30);
        Assert.Null(Player.FindOrNull("TutorialPointerTopDown(Clone)"));
    }

    [Fact]
    public void In_the_last_crater_the_orbit_is_explained_to_who_asks()
    {
        OpenCrater(12);
        Assert.Equal("The last crater! Beyond it there is only sky. I checked.", Read());
        Assert.Equal("This ice can stay. So can you.", Read());
        Assert.Null(ViewManager.instance.speech);

        Player.Tap("SoftWallInfoButton");
        Assert.Equal("When the orbit ends, the town starts afresh, and brighter.", Read());
        Assert.False(Tutorials.IsTutorialFinished(TutorialName.FTUEEndOfContent));
        Read();
        Assert.True(Tutorials.IsTutorialFinished(TutorialName.FTUEEndOfContent));
        Assert.Empty(Errors);
    }

    [Fact]
    public void The_hand_leads_home_and_takes_nothing_away()
    {
        StartGame();
        Finish(TutorialName.FTUEMap);
        ResourceManager.instance.ModifyResourceAmount("CityCoin", 70);
        OpenCrater(6);
        PlayUntil(() => Tutorials.IsTutorialFinished(TutorialName.FTUEHomebase), minutes: 2);
        // The picture is written in its own time.
        Assert.True(SpinWait.SpinUntil(HasShared, TimeSpan.FromSeconds(30)));
        Assert.Equal("BloomFlowers", HomebaseManager.instance.GetItemPlacedOnSlot("Flowers"));
        Assert.Equal(70 - 40, User!.resources["CityCoin"]);
        Assert.Empty(Errors);
    }

    [Fact]
    public void Coins_for_the_first_thing_in_the_yard_come_once()
    {
        StartGame();
        Finish(TutorialName.FTUEMap);
        OpenCrater(6);
        PlayUntil(() => HomebaseManager.instance.IsItemOwned("BloomFlowers"), minutes: 2);
        Assert.Equal(0, User!.resources["CityCoin"]);
        RestartProgram();
        PlayUntil(() => ViewManager.instance is { activeScreen: HomebaseScreen, speech: not null }, minutes: 1);
        Assert.False(Tutorials.IsTutorialFinished(TutorialName.FTUEHomebase));
        Assert.Equal(0, User!.resources["CityCoin"]);
    }

    [Fact]
    public void What_runs_by_itself_already_needs_no_guide()
    {
        StartGame();
        foreach (var name in new[] { "LanternStall", "PorterLodge", "MoonGate" })
            User!.investments[name] = new InvestmentModel { level = 5, automated = true };
        RestartProgram();
        WaitUntil(() => Tutorials.IsTutorialFinished(TutorialName.FTUEAutomateLanternStall));
        WaitUntil(() => Tutorials.IsTutorialFinished(TutorialName.FTUEInvestmentSeller));
        Assert.True(Tutorials.GetActiveFTUE()!.IsStepActive("FTUEFirstJob"));
    }

    [Fact]
    public void Whoever_is_interrupted_speaks_on_and_a_job_that_was_never_told_of_can_be_seen()
    {
        HearOfFirstJob();
        DialogHelper.CreateBarrierDialog();
        Frames(30);
        Player.Type(Key.Escape);
        Frames(30);
        Assert.True(ViewManager.instance.speech!.root.ActiveInTree);
        ViewManager.instance.CloseAllDialogs();
        Frames(30);
        Assert.NotNull(Player.FindOrNull("QuestTrophyCellLayout"));
    }

    [Fact]
    public void Whoever_does_a_job_while_it_is_told_of_can_collect_its_pay()
    {
        HearOfFirstJob();

        Player.Tap("GeneratorLocator2/PurchaseButton");
        Frames(30);
        ViewManager.instance.CloseAllDialogs();
        Frames(30);
        Assert.NotNull(Player.FindOrNull("QuestTrophyCellLayout"));
    }

    [Fact]
    public void A_helper_is_spoken_of_once_he_can_be_paid()
    {
        StartGame();
        User!.workers["Nell"] = new WorkerModel { level = 1 };
        Finish("FTUEInvestmentGeneratorPrestigeTwo");
        OpenCrater(2);
        User!.investments["LanternStall"] = new InvestmentModel { level = 5 };
        RestartProgram();
        WaitUntil(() => Tutorials.GetActiveFTUE()?.IsStepActive("FTUEAutomateGeneratorPrestigeTwo") == true);
        Frames(60);
        Assert.Null(ViewManager.instance.speech);

        ResourceManager.instance.ModifyResourceAmount("Points", 1000);
        Frames(30);
        Assert.Equal("Nell was packed before you were. Give her the stall.", Read());
        Assert.NotNull(GetPointedAt());
        Frames(60);
        Assert.Null(ViewManager.instance.speech);
    }

    [Fact]
    public void Nobody_is_busy_before_there_is_a_workshop()
    {
        OpenCrater(3);
        User!.workers["Dag"] = new WorkerModel { level = 9 };
        ResourceManager.instance.ModifyResourceAmount("Points", 1e6);
        Frames(60);
        Assert.Null(ViewManager.instance.speech);
        User.investments["LanternStall"] = new InvestmentModel { level = 1 };
        Frames(30);
        Assert.StartsWith("The lodge is busier here.", Read());
    }

    [Fact]
    public void What_was_cut_short_is_said_again()
    {
        StartGame();
        Finish("FTUEAutomateGeneratorPrestigeThree");
        Finish(TutorialName.FTUEShopStep);
        OpenCrater(3);
        DialogHelper.DisplayAlertDialog("ConnectionError");
        Frames(30);
        Player.Type(Key.Escape);
        Frames(60);
        Assert.NotNull(ViewManager.instance.speech);
        ViewManager.instance.CloseAllDialogs();
        Frames(60);
        Read();
        Assert.True(Tutorials.IsFTUEFinished());
        Assert.Empty(Errors);
    }

    [Fact]
    public void Who_looks_round_the_shop_is_shown_the_way_back_to_the_chest()
    {
        StartGame();
        Finish("FTUEAutomateGeneratorPrestigeThree");
        OpenCrater(3);
        Read();
        EnterShop();
        // What Dorvan says of his chest has no place on the board, and is said again.
        ViewManager.instance.UnloadActiveScreen();
        WaitUntil(() => ViewManager.instance is { activeScreen: null, loadingScreen: false });
        Frames(60);
        Assert.Null(ViewManager.instance.speech);
        EnterShop();
        Read();
        Assert.Null(Player.FindOrNull("PointerPanel/TapArea"));

        ((ShopScreen)ViewManager.instance.activeScreen!).MoveToShopCategory("Premium");
        Frames(1);
        Assert.False(GetPointer()!.image!.ActiveInTree);
        Player.Tap("PointerPanel/TapArea");
        Frames(1);
        Assert.True(GetPointer()!.image!.ActiveInTree);
        Assert.Null(Player.FindOrNull("PointerPanel/TapArea"));

        void EnterShop()
        {
            FollowHandTo("ShopButton");
            WaitUntil(() => ViewManager.instance is { activeScreen: ShopScreen, speech: not null });
        }
    }

    [Fact]
    public void A_phase_whose_last_step_is_done_ends_with_all_its_steps()
    {
        StartGame();
        Finish(TutorialName.FTUEPrestigeLevelTwo);
        OpenCrater(2);
        Assert.True(Tutorials.IsAutomationFTUEFinished());
        Assert.Empty(Tutorials.activeTutorials);
    }

    [Fact]
    public void The_hand_never_lies_over_the_upper_panel()
    {
        StartGame();
        foreach (var step in new[] { "FTUEInvestmentGeneratorPrestigeTwo", "FTUEAutomateGeneratorPrestigeTwo", TutorialName.FTUEAutomateCollector })
            Finish(step);
        User!.workers["Ferran"] = new WorkerModel { level = 9 };
        OpenCrater(2);
        User.investments["LanternStall"] = new InvestmentModel { level = 1 };
        ResourceManager.instance.ModifyResourceAmount("Points", 1e6);
        Frames(60);
        var board = ViewManager.instance.GetGameboardPanel()!;
        Assert.False(GetPointer()!.isPointingUp);
        board.scrollRect!.VerticalPosition = 0.9f;
        Frames(30);
        Assert.True(GetPointer()!.isPointingUp);
        Assert.True(GetPointer()!.image!.ActiveInTree);
    }

    /// <summary>A tap there would open one of them, and not the lodge behind it.</summary>
    [Fact]
    public void The_hand_never_points_at_the_round_buttons()
    {
        StartGame();
        foreach (var step in new[] { "FTUEInvestmentGeneratorPrestigeTwo", "FTUEAutomateGeneratorPrestigeTwo" })
            Finish(step);
        User!.workers["Dag"] = new WorkerModel { level = 9 };
        OpenCrater(2);
        User.investments["LanternStall"] = User.investments["PorterLodge"] = new InvestmentModel { level = 1 };
        ResourceManager.instance.ModifyResourceAmount("Points", 1e6);
        Frames(60);
        var board = ViewManager.instance.GetGameboardPanel()!;
        for (var position = 1f; position > 0.5f; position -= 0.004f)
        {
            board.scrollRect!.VerticalPosition = position;
            Frames(1);
            Assert.False(HitTest.At(LookBelow(FindHand()!).Place)!.IsBelow(board.topHUDPanel!.Object), $"It does with the board at {position:0.000}.");
        }
    }

    protected override void Look()
    {
        if (!TryFollowHand() && Dialog != null)
            base.Look();
        else if (ViewManager.instance.speech != null)
            TryTap("MessageContainer");
    }

    private bool HasShared()
    {
        Frames(1);
        return Entries.Exists(entry => entry.Message.StartsWith("Homebase - Image for sharing saved", StringComparison.Ordinal));
    }

    private void OpenCrater(int crater)
    {
        if (!GameManager.IsReady())
            StartGame();
        User!.prestigeModel.prestigeLevel = crater;
        GameManager.instance.StartSteps(GameManager.instance.SoftRestart());
        WaitForRestart();
        Frames(60);
    }

    private static void Finish(string tutorialName) => Tutorials.SetTutorialFlag(Tutorials.GetTutorialConfig(tutorialName)!, true);

    /// <summary>Gives what is said, and leads on.</summary>
    private string Read()
    {
        Frames(90);
        var text = ((NarratorDialog)ViewManager.instance.speech!).messageText!.Text;
        Player.Tap("MessageContainer");
        Frames(15);
        return text;
    }

    private void HearOfFirstJob()
    {
        StartGame();
        foreach (var step in new[] { TutorialName.FTUEInvestmentGenerator, TutorialName.FTUEInvestmentCollector, TutorialName.FTUEInvestmentSeller, "FTUEFirstJob" })
            Finish(step);
        User!.investments["LanternStall"] = new InvestmentModel { level = 5 };
        TrophyManager.instance.SetClaimedTier("Crater01_01", TrophyType.QUEST, 1);
        ResourceManager.instance.ModifyResourceAmount("Points", 100);
        RestartProgram();
        WaitUntil(() => ViewManager.instance.speech != null);
        Assert.Null(Player.FindOrNull("QuestTrophyCellLayout"));
    }

    private void LookAtMap()
    {
        FollowHandTo("MapButton");
        WaitUntil(() => ViewManager.instance is { activeScreen: WorldMapScreen, speech: not null });
        var speech = ViewManager.instance.speech;
        WaitUntil(() => ViewManager.instance.activeScreen is WorldMapScreen map && map.GetFurthestPrestigeLevel() == User!.prestigeModel.prestigeLevel);
        Frames(90);
        // The keeper's arrival interrupts nobody.
        Assert.Equal(speech, ViewManager.instance.speech);
    }

    private void FollowHandTo(string button)
    {
        Assert.Equal("GameboardBottomPanel(Clone)", GetPointedAt()?.Parent?.Name);
        Player.Tap("MenuButton");
        Frames(60);
        Assert.Equal(button, GetPointedAt()?.Parent?.Name);
        Player.Tap(button);
    }

    private static SceneObject? GetPointedAt() => GetPointer()?.Object.Parent;

    private static TutorialUIPointer? GetPointer() => Tutorials.GetActiveFTUE()!.activeSteps[0].navPointer;
}
