using Moonforge.Board;
using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Engine.Drawing;
using Moonforge.Production;
using Moonforge.Session;
using Moonforge.Shop;
using Moonforge.Tests.Harness;
using Moonforge.Views;
using Moonforge.Workers;

namespace Moonforge.Tests.Workers;

/// <summary>Who is new is introduced, and what somebody has learned is shown at the workshop.</summary>
public sealed class PresentationTests : StartedGameTest
{
    public PresentationTests() => StartGame();

    private static WorkerManager Workers => WorkerManager.instance;

    private void CloseDialog()
    {
        Dialog!.OnCloseButtonClick();
        Frames(30);
    }

    [Fact]
    public void New_people_come_one_after_another_and_then_the_screen_returns()
    {
        ViewManager.instance.LoadScreen<WorkerScreen>();
        WaitUntil(() => ViewManager.instance.activeScreen is WorkerScreen);
        ResourceManager.instance.ModifyResourceAmount("Workers", 1000);
        DialogHelper.DisplayWorkerInfoDialog(Workers.GetWorkerConfig("Bram"));
        Frames(30);
        Workers.ModifyWorkerCards("Bram", 1);
        Workers.ModifyWorkerCards("Ilse", 1);

        CloseDialog();
        Assert.Equal("Bram", Assert.IsType<WorkerUnlockDialog>(Dialog).workerConfig!.name);
        CloseDialog();
        Assert.Equal("Ilse", Assert.IsType<WorkerUnlockDialog>(Dialog).workerConfig!.name);
        CloseDialog();

        Assert.Null(Dialog);
        Assert.False(Workers.hasUnseenWorkerUnlocksOrUpgrades);
        Assert.IsType<WorkerScreen>(ViewManager.instance.activeScreen);
    }

    [Fact]
    public void Whoever_goes_shopping_for_somebody_stays_in_the_shop()
    {
        ViewManager.instance.LoadScreen<WorkerScreen>();
        WaitUntil(() => ViewManager.instance.activeScreen is WorkerScreen);
        DialogHelper.DisplayWorkerInfoDialog(Workers.GetWorkerConfig("Corvin"));
        Frames(30);
        Player.Tap("WorkerInfoDialog/ShopButton");
        Frames(60);
        Assert.Null(Dialog);
        Assert.IsType<ShopScreen>(ViewManager.instance.activeScreen);
    }

    [Fact]
    public void Whoever_has_to_go_shopping_first_is_told_of_new_people_later()
    {
        ViewManager.instance.LoadScreen<WorkerScreen>();
        WaitUntil(() => ViewManager.instance.activeScreen is WorkerScreen);
        ResourceManager.instance.SetResourceAmount("Premium", 0);
        Workers.ModifyWorkerCards("Corvin", 3);
        DialogHelper.DisplayWorkerInfoDialog(Workers.GetWorkerConfig("Corvin"));
        foreach (var button in new[] { "LevelUpButton", "RewardBundlePurchaseConfirmDialog/AcceptButton", "NotEnoughResourceDialog/AcceptButton" })
        {
            Frames(60);
            Player.Tap(button);
        }
        Frames(60);
        Assert.Null(Dialog);
        Assert.IsType<ShopScreen>(ViewManager.instance.activeScreen);

        DialogHelper.DisplayWorkerInfoDialog(Workers.GetWorkerConfig("Nell"));
        Frames(30);
        CloseDialog();
        Assert.Equal("Corvin", Assert.IsType<WorkerUnlockDialog>(Dialog).workerConfig!.name);
    }

    /// <summary>Some people work at both places.</summary>
    [Fact]
    public void Town_and_market_introduce_their_own_people()
    {
        var market = TestEvents.Open("Market");
        (market.workers, market.investments) = ("MarketWorkers", "MarketInvestments");
        Workers.ModifyWorkerCards("Nell", 1);
        GoTo(GameMode.UserEvent);
        Workers.ModifyWorkerCards("Dag", 1);
        Assert.Equal("Dag", SeeWhoIsNew());
        Workers.ModifyWorkerCards("Bram", 1);
        GoTo(GameMode.Default);
        Assert.Equal("Nell", SeeWhoIsNew());
        Assert.Null(Dialog);
    }

    [Fact]
    public void A_market_without_a_shop_says_what_is_missing()
    {
        TestEvents.Open("Market").workers = "MarketWorkers";
        GoTo(GameMode.UserEvent);
        Workers.ModifyWorkerCards("Dag", 1);
        ResourceManager.instance.SetResourceAmount("Workers", 4);
        DialogHelper.DisplayWorkerInfoDialog(Workers.GetWorkerConfig("Dag"));
        Frames(60);
        Player.Tap("LevelUpButton");
        Frames(60);
        Assert.Contains("1 Spark to go", Player.ReadTexts(nameof(NotEnoughResourceDialog)));
    }

    private void GoTo(GameMode mode)
    {
        var game = GameManager.instance;
        game.StartSteps(mode == GameMode.Default ? game.SwitchModeToDefault() : game.SwitchModeToUserEvent("Market"));
        WaitUntil(() => GameManager.IsReady() && game.gameMode == mode);
        ViewManager.instance.CloseAllDialogs();
    }

    private string SeeWhoIsNew()
    {
        DialogHelper.DisplayWorkerInfoDialog(Workers.workerConfigs[0]);
        Frames(30);
        CloseDialog();
        var name = Assert.IsType<WorkerUnlockDialog>(Dialog).workerConfig!.name!;
        CloseDialog();
        return name;
    }

    [Fact]
    public void What_was_learned_on_the_peoples_screen_is_shown_on_the_road_and_then_the_screen_returns()
    {
        InvestmentManager.instance.PurchaseInvestment("LanternStall", 1);
        Workers.ModifyWorkerCards("Nell", 3);
        ResourceManager.instance.SetResourceAmount("Workers", 10);
        ViewManager.instance.CloseAllDialogs();
        Workers.AddNewUpgradedWorker("Bram");
        ViewManager.instance.LoadScreen<WorkerScreen>();
        WaitUntil(() => ViewManager.instance.activeScreen is WorkerScreen);
        SeeWhoIsNew();
        WaitUntil(() => Dialog is WorkerUpgradeDialog { workerConfig.name: "Nell" });
        Assert.Null(ViewManager.instance.activeScreen);
        WaitUntil(() => ViewManager.instance.activeScreen is WorkerScreen, seconds: 6);
        Assert.Null(Dialog);

        DialogHelper.DisplayWorkerInfoDialog(Workers.GetWorkerConfig("Nell"));
        Frames(30);
        Player.Tap("LevelUpButton");
        Frames(30);
        CloseDialog();
        WaitUntil(() => Dialog is WorkerUpgradeDialog { workerConfig.name: "Nell" });
        WaitUntil(() => ViewManager.instance.activeScreen is WorkerScreen, seconds: 6);
        Assert.Empty(Errors);
    }

    /// <summary>Also when the workshop is just about to be raised.</summary>
    [Theory]
    [InlineData(60)]
    [InlineData(14)]
    public void Training_is_paid_once_and_shown_at_the_workshop_which_a_tap_puts_back(int framesUntilTap)
    {
        InvestmentManager.instance.PurchaseInvestment("LanternStall", 1);
        ViewManager.instance.CloseAllDialogs();
        Workers.ModifyWorkerCards("Corvin", 3);
        ResourceManager.instance.SetResourceAmount("Workers", 10);
        var dialog = DialogHelper.DisplayWorkerInfoDialog(Workers.GetWorkerConfig("Corvin"))!;
        Frames(30);
        dialog.OnLevelUpClick();
        dialog.OnLevelUpClick();
        Assert.Equal(2, Workers.GetWorkerLevel("Corvin"));
        Assert.Equal(0, User!.resources["Workers"]);

        CloseDialog();
        Assert.IsType<WorkerUnlockDialog>(Dialog);
        CloseDialog();
        Assert.IsType<WorkerUpgradeDialog>(Dialog);
        Frames(framesUntilTap);
        // Also a tap on the workshop, which lies above the dialog.
        Player.Tap("TapArea");
        Frames(30);
        Assert.Null(Dialog);
        Assert.False(Workers.hasUnseenWorkerUnlocksOrUpgrades);
        Assert.False(IsWorkshopRaised());
        Assert.Empty(Errors);
    }

    /// <summary>The calendar does so to whoever hides the window meanwhile, and comes back the next day.</summary>
    [Fact]
    public void What_was_learned_is_shown_anew_when_another_dialog_covered_it()
    {
        BeginShow();
        DialogHelper.DisplayConfirmDialog(new() { messageText = "Wait!" });
        Frames(60);
        Assert.False(IsWorkshopRaised());
        Player.Tap("AcceptButton");
        WaitUntil(IsWorkshopRaised, seconds: 2);
        WaitUntil(() => Dialog == null, seconds: 6);
        Assert.False(IsWorkshopRaised());
    }

    [Fact]
    public void A_login_that_is_renewed_leaves_no_workshop_raised()
    {
        BeginShow();
        SessionManager.instance.RestartSession(forceHardRestart: false, forceDLCUpdate: false);
        WaitForRestart();
        WaitUntil(() => Dialog == null);
        Assert.False(IsWorkshopRaised());
    }

    private void BeginShow()
    {
        InvestmentManager.instance.PurchaseInvestment("LanternStall", 1);
        ViewManager.instance.CloseAllDialogs();
        DialogHelper.DisplayWorkerUpgradeDialog(Workers.GetWorkerConfig("Nell"));
        WaitUntil(IsWorkshopRaised, seconds: 2);
    }

    private static bool IsWorkshopRaised() => ViewManager.instance.GetGameboard()!.GetInvestmentLocatorByName("LanternStall")!.Object
        .GetComponentsBelow<Canvas>(includeInactive: true).Any(canvas => canvas.OverridesSorting);

    [Fact]
    public void Who_has_no_workshop_yet_holds_nobody_up()
    {
        var dialog = DialogHelper.DisplayWorkerInfoDialog(Workers.GetWorkerConfig("Corvin"))!;
        Frames(30);
        Workers.AddNewUnlockedWorker("Nobody");
        Workers.AddNewUpgradedWorker("Corvin");
        Workers.hasUnseenWorkerUnlocksOrUpgrades = true;
        dialog.Close();
        Frames(30);
        Assert.Null(Dialog);
        Assert.False(Workers.hasUnseenWorkerUnlocksOrUpgrades);
    }

    [Fact]
    public void A_workshop_is_given_into_the_hands_of_who_is_ready()
    {
        ResourceManager.instance.SetResourceAmount("Points", 1000);
        InvestmentManager.instance.PurchaseInvestment("LanternStall", 1);
        ViewManager.instance.CloseAllDialogs();
        Frames(30);
        Player.Tap("GeneratorLocator1/FeatureButton");
        Frames(30);
        var dialog = Assert.IsType<InvestmentInfoDialog>(Dialog);
        Assert.False(dialog.automateButton!.Interactable);

        Workers.ModifyWorkerCards("Nell", 1);
        Frames(2);
        Assert.True(dialog.automateButton.Interactable);
        Player.Tap("AutomateButton");
        Frames(2);
        Assert.True(InvestmentManager.instance.IsAutomationUnlocked("LanternStall"));
        Assert.False(dialog.automateButton.Object.ActiveSelf);
    }
}
