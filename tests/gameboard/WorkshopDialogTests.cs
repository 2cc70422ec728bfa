using Halvix;
using Moonforge.Board;
using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Production;
using Moonforge.Rules;
using Moonforge.Tests.Harness;
using Moonforge.Views;
using Moonforge.Workers;

namespace Moonforge.Tests.Board;

/// <summary>A workshop from near by: its people on one page, its figures on the other.</summary>
public sealed class WorkshopDialogTests : StartedGameTest
{
    private readonly InvestmentInfoDialog _dialog;

    public WorkshopDialogTests()
    {
        StartGame();
        ResourceManager.instance.SetResourceAmount("Points", 1000);
        InvestmentManager.instance.PurchaseInvestment("LanternStall", 5);
        InvestmentManager.instance.PurchaseInvestment("DustSieve", 1);
        ViewManager.instance.CloseAllDialogs();
        _dialog = Open("LanternStall")!;
        Frames(30);
    }

    private static InvestmentInfoDialog? Open(string investmentName) =>
        DialogHelper.DisplayInvestmentInfoDialog(InvestmentManager.instance.GetInvestmentConfig(investmentName));

    private string? FigureOf(string name) => _dialog.infoCellLayout!.GetCell(name)!.infoText!.Text;

    [Fact]
    public void Its_figures_follow_what_is_bought_and_learned()
    {
        Assert.Equal("1x", _dialog.totalBonusText!.Text);
        WorkerManager.instance.ModifyWorkerCards("Nell", 1);
        WorkerManager.instance.ModifyWorkerCards("Corvin", 1);
        Assert.Equal("6x", _dialog.totalBonusText.Text);

        Player.Tap("StatsButton");
        Frames(60);
        Assert.Equal(["Total", "Capacity", "WorkSpeed", "Multipliers", "ProductionSpeed", "DroneCount"], _dialog.infoCellLayout!.GetCellIds());
        var pace = FigureOf("WorkSpeed");
        Player.Tap("PurchaseButtonContainer/PurchaseButton");
        Frames(30);
        Assert.Equal("Level 6", _dialog.investmentLevelText!.Text);
        Assert.NotEqual(pace, FigureOf("WorkSpeed"));

        var rows = _dialog.infoCellLayout.GetCells();
        rows[0].OnClick();
        rows[1].OnClick();
        Assert.False(rows[0].tipContainerRect!.ActiveSelf);
        Assert.True(rows[1].tipContainerRect!.ActiveSelf);
        Frames(180);
        Assert.False(rows[1].tipContainerRect!.ActiveSelf);
        Assert.Empty(Errors);
    }

    [Fact]
    public void After_a_held_purchase_its_figures_are_those_of_the_last_level()
    {
        Player.Tap("StatsButton");
        Frames(60);
        Player.Press("PurchaseButtonContainer/PurchaseButton", 60);
        Player.Release();
        Frames(2);
        Assert.Equal(StringUtil.Abbreviate(TraitUtil.GetInvestmentSpeedTrait("LanternStall")!.traitValue, 3, true), FigureOf("WorkSpeed"));
    }

    [Fact]
    public void A_boost_that_ends_meanwhile_is_gone_from_its_figures()
    {
        AbilityManager.instance.ActivateAbility("AdInvestmentBonus", 5, 1);
        Frames(2);
        var load = FigureOf("Capacity");
        Frames(10, 1);
        Assert.NotEqual(load, FigureOf("Capacity"));
    }

    [Fact]
    public void At_the_highest_level_nothing_speaks_of_another_one()
    {
        Player.Tap("StatsButton");
        Frames(60);
        Assert.Contains("Buy one level", Player.ReadTexts("PurchaseButtonContainer"));
        var buildings = InvestmentManager.instance;
        ResourceManager.instance.SetResourceAmount("Points", 1e30);
        buildings.PurchaseInvestment("LanternStall", buildings.GetMaxInvestmentLevel("LanternStall") - 5);
        Frames(30);
        Assert.Contains("Highest level", Player.ReadTexts("PurchaseButtonContainer"));
        Assert.DoesNotContain("Buy one level", Player.ReadTexts("PurchaseButtonContainer"));
    }

    [Fact]
    public void Once_it_runs_by_itself_it_can_be_enlarged_beside_its_people()
    {
        Assert.Null(Player.FindOrNull("InvestmentInfoDialog/PurchaseButton"));
        WorkerManager.instance.ModifyWorkerCards("Nell", 1);
        Player.Tap("AutomateButton");
        Frames(30);
        Assert.Null(Player.FindOrNull("InvestmentInfoDialog/AutomateButtonContainer"));
        Player.Tap("InvestmentInfoDialog/PurchaseButton");
        Assert.Equal("Level 6", _dialog.investmentLevelText!.Text);
    }

    [Fact]
    public void The_second_of_two_quick_taps_pays_no_price_that_the_first_one_has_brought_up()
    {
        var (buildings, people) = (InvestmentManager.instance, WorkerManager.instance);
        people.ModifyWorkerCards("Nell", 10);
        ResourceManager.instance.SetResourceAmount("Workers", 100);

        Reopen(() => Open("LanternStall"));
        Player.Tap("AutomateButton");
        Assert.False(buildings.IsAutomationUnlocked("LanternStall"));

        buildings.UnlockAutomation("LanternStall");
        Reopen(() => Open("LanternStall"));
        Player.Tap("InvestmentInfoDialog/PurchaseButton");
        Assert.Equal(5, buildings.GetInvestmentLevel("LanternStall"));

        Reopen(() => DialogHelper.DisplayWorkerInfoDialog(people.GetWorkerConfig("Nell")));
        Player.Tap("LevelUpButton");
        Assert.Equal(1, people.GetWorkerLevel("Nell"));
        // Whoever taps on and on means it.
        Frames(15);
        Player.Tap("LevelUpButton");
        Assert.Equal(2, people.GetWorkerLevel("Nell"));

        void Reopen(Action open)
        {
            ViewManager.instance.CloseAllDialogs();
            Frames(30);
            open();
            Frames(12);
        }
    }

    [Fact]
    public void The_board_shows_the_workshop_that_it_is_about()
    {
        var board = ViewManager.instance.GetGameboardPanel()!;
        var place = board.scrollRect!.VerticalPosition;
        Assert.InRange(place, 0, 0.9f);
        Open("DustSieve");
        WaitUntil(() => !board.animatingScroll);
        Assert.True(board.scrollRect.VerticalPosition < place);
    }

    /// <summary>Such as when the login has to be renewed.</summary>
    [Fact]
    public void While_the_game_restarts_below_it_nothing_is_given_away()
    {
        var points = User!.resources["Points"];
        for (GameManager.instance.StartSteps(GameManager.instance.SoftRestart()); !GameManager.IsReady(); Frames(1))
            _dialog.investmentUI!.OnPurchaseClick();
        Assert.Equal((5, points), (InvestmentManager.instance.GetInvestmentLevel("LanternStall"), User.resources["Points"]));
        _dialog.investmentUI!.OnPurchaseClick();
        Assert.Equal(6, InvestmentManager.instance.GetInvestmentLevel("LanternStall"));
    }

    [Fact]
    public void One_workshop_is_shown_at_a_time_and_none_below_a_screen()
    {
        Assert.Null(Open("LanternStall"));
        var other = Open("DustSieve");
        Assert.True(_dialog.isClosing);
        Frames(30);
        Assert.Same(other, Dialog);
        ViewManager.instance.LoadScreen<WorkerScreen>();
        Frames(30);
        Assert.Null(Dialog);
    }
}
