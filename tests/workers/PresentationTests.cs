using Moonforge.Board;
using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Input;
using Moonforge.Production;
using Moonforge.Rules;
using Moonforge.Shop;
using Moonforge.Tests.Harness;
using Moonforge.Trophies;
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

    /// <summary>And whoever else is new. She can learn something then.</summary>
    private void MeetNell()
    {
        InvestmentManager.instance.PurchaseInvestment("LanternStall", 1);
        ViewManager.instance.CloseAllDialogs();
        Workers.ModifyWorkerCards("Nell", 3);
        DialogHelper.DisplayWorkerInfoDialog(Workers.GetWorkerConfig("Nell"));
        Frames(30);
        while (Dialog != null)
            CloseDialog();
        ResourceManager.instance.SetResourceAmount("Workers", 10);
        Frames(30);
    }

    private void TrainNellAtHerStall()
    {
        Player.Tap("GeneratorLocator1/FeatureButton");
        Frames(30);
        Assert.IsType<InvestmentInfoDialog>(Dialog);
        DialogHelper.DisplayWorkerInfoDialog(Workers.GetWorkerConfig("Nell"))!.OnLevelUpClick();
        Frames(30);
        CloseDialog();
    }

    [Fact]
    public void New_people_come_one_after_another_and_the_screen_stays()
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
    public void Whoever_leaves_before_somebody_new_has_turned_round_meets_them_later()
    {
        Workers.ModifyWorkerCards("Bram", 1);
        RestartProgram();
        WaitUntil(() => Dialog is WorkerUnlockDialog { workerConfig.name: "Bram" });
        CloseDialog();
        RestartProgram();
        Frames(120);
        Assert.Null(Dialog);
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

    [Fact]
    public void The_towns_people_wait_for_who_is_at_a_market()
    {
        Workers.ModifyWorkerCards("Maren", 1);
        Workers.workerConfigsByName.Remove("Maren", out var maren);
        DialogHelper.DisplayWorkerInfoDialog(Workers.GetWorkerConfig("Corvin"));
        Frames(30);
        CloseDialog();
        Assert.Null(Dialog);
        Assert.DoesNotContain("Cannot find worker config for Maren.", Complaints);

        Workers.workerConfigsByName["Maren"] = maren!;
        DialogHelper.DisplayWorkerInfoDialog(Workers.GetWorkerConfig("Corvin"));
        Frames(30);
        CloseDialog();
        Assert.Equal("Maren", Assert.IsType<WorkerUnlockDialog>(Dialog).workerConfig!.name);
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
        Assert.Equal(10, StatisticManager.instance.GetStatisticDayValue("Resource_Workers_Spent"));

        CloseDialog();
        Assert.IsType<WorkerUnlockDialog>(Dialog);
        var board = ViewManager.instance.GetGameboardPanel()!.scrollRect!;
        var position = board.VerticalPosition;
        CloseDialog();
        Assert.IsType<WorkerUpgradeDialog>(Dialog);
        Frames(framesUntilTap);
        // Also a tap on the workshop, which lies above the dialog.
        Player.Tap("TapArea");
        Frames(60);
        Assert.Null(Dialog);
        Assert.False(Workers.hasUnseenWorkerUnlocksOrUpgrades);
        var place = ViewManager.instance.GetGameboard()!.GetInvestmentLocatorByName("LanternStall")!;
        Assert.Equal(position, board.VerticalPosition, 3);
        Assert.DoesNotContain(
            place.Object.GetComponentsBelow<Canvas>(includeInactive: true), canvas => canvas.OverridesSorting);
        Assert.Empty(Errors);
    }

    [Fact]
    public void Training_at_a_workshop_is_shown_once_its_window_is_closed()
    {
        MeetNell();
        var board = ViewManager.instance.GetGameboardPanel()!.scrollRect!;
        var position = board.VerticalPosition;
        TrainNellAtHerStall();
        Assert.IsType<InvestmentInfoDialog>(Dialog);
        CloseDialog();
        Assert.IsType<WorkerUpgradeDialog>(Dialog);
        WaitUntil(() => Dialog == null, seconds: 3);
        Frames(60);
        Assert.Equal(position, board.VerticalPosition, 3);
    }

    /// <summary>Also of somebody who has yet to be introduced.</summary>
    [Fact]
    public void Training_of_who_is_new_is_shown_once_the_window_is_closed_too()
    {
        InvestmentManager.instance.PurchaseInvestment("LanternStall", 1);
        ViewManager.instance.CloseAllDialogs();
        Workers.ModifyWorkerCards("Nell", 3);
        ResourceManager.instance.SetResourceAmount("Workers", 10);
        Frames(30);
        TrainNellAtHerStall();
        Assert.IsType<WorkerUnlockDialog>(Dialog);
        CloseDialog();
        Assert.IsType<InvestmentInfoDialog>(Dialog);
        CloseDialog();
        Assert.IsType<WorkerUpgradeDialog>(Dialog);
    }

    [Fact]
    public void Whoever_was_shown_two_workshops_finds_the_road_as_he_left_it()
    {
        InvestmentManager.instance.PurchaseInvestment("LanternStall", 1);
        ViewManager.instance.CloseAllDialogs();
        var board = ViewManager.instance.GetGameboardPanel()!.scrollRect!;
        board.VerticalPosition = 0;
        Frames(30);
        var dialog = DialogHelper.DisplayWorkerInfoDialog(Workers.GetWorkerConfig("Nell"))!;
        Frames(30);
        Workers.AddNewUpgradedWorker("Nell");
        Workers.AddNewUpgradedWorker("Corvin");
        dialog.Close(skipTween: true);
        Assert.IsType<WorkerUpgradeDialog>(Dialog);
        WaitUntil(() => Dialog == null, seconds: 10);
        Frames(60);
        Assert.Equal(0, board.VerticalPosition, 3);
    }

    [Fact]
    public void Whoever_is_new_is_introduced_once_also_around_a_restart()
    {
        Workers.ModifyWorkerCards("Bram", 1);
        GameManager.instance.StartSteps(GameManager.instance.SoftRestart());
        WaitForRestart();
        DialogHelper.DisplayWorkerInfoDialog(Workers.GetWorkerConfig("Corvin"));
        Frames(30);
        CloseDialog();
        Assert.Equal("Bram", Assert.IsType<WorkerUnlockDialog>(Dialog).workerConfig!.name);
        CloseDialog();
        Frames(300);
        Assert.Null(Dialog);
    }

    /// <summary>What is shown later doesn't come in between.</summary>
    [Fact]
    public void Whoever_asks_for_what_is_missing_comes_back_to_the_worker()
    {
        Workers.ModifyWorkerCards("Corvin", 1);
        MeetNell();
        TrainNellAtHerStall();
        DialogHelper.DisplayWorkerInfoDialog(Workers.GetWorkerConfig("Corvin"));
        Frames(90);
        Player.Tap("LevelUpButton");
        Frames(60);
        Assert.IsNotType<WorkerInfoDialog>(Dialog);
        CloseDialog();
        Assert.IsType<WorkerInfoDialog>(Dialog);
        CloseDialog();
        Assert.IsType<InvestmentInfoDialog>(Dialog);
        CloseDialog();
        Assert.IsType<WorkerUpgradeDialog>(Dialog);
    }

    [Fact]
    public void Whoever_plays_on_during_the_show_is_heard()
    {
        InvestmentManager.instance.PurchaseInvestment("LanternStall", 1);
        ViewManager.instance.CloseAllDialogs();
        WaitUntil(() => Player.FindOrNull("TrophiesButton") != null);
        var button = Player.Find("TrophiesButton");
        var place = button.GetComponentInParents<Canvas>()!.WorldToScreen(button.ToWorld(button.LocalRect.Center));
        DialogHelper.DisplayWorkerUpgradeDialog(Workers.GetWorkerConfig("Nell"));
        Frames(60);
        Assert.IsType<WorkerUpgradeDialog>(Dialog);
        InputQueue.PointerDown(place);
        Frames(5);
        InputQueue.PointerUp(place);
        Frames(5);
        Assert.IsType<TrophiesDialog>(Dialog);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(20)]
    public void Whoever_scrolls_on_is_left_where_he_goes(int wait)
    {
        InvestmentManager.instance.PurchaseInvestment("LanternStall", 1);
        ViewManager.instance.CloseAllDialogs();
        Frames(60);
        var board = ViewManager.instance.GetGameboardPanel()!.scrollRect!;
        var place = Display.PixelSize / 2;
        var start = board.VerticalPosition;
        if (wait == 0)
            InputQueue.Wheel(place, new(0, -3));
        Frames(1);
        DialogHelper.DisplayWorkerUpgradeDialog(Workers.GetWorkerConfig("Nell"));
        Frames(wait);
        if (wait > 0)
            InputQueue.Wheel(place, new(0, -3));
        Frames(60);
        Assert.Null(Dialog);
        Assert.True(board.VerticalPosition < start);
    }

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
