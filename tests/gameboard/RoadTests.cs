using Moonforge.Board;
using Moonforge.Prestige;
using Moonforge.Production;
using Moonforge.Rules;
using Moonforge.Session;
using Moonforge.Tests.Harness;
using Moonforge.Views;

namespace Moonforge.Tests.Board;

/// <summary>The way of the goods on the running board: from a workshop over the lodge and the gate into the purse.</summary>
public sealed class RoadTests : StartedGameTest
{
    private const string STALL = "LanternStall";
    private const string LODGE = "PorterLodge";
    private const string GATE = "MoonGate";

    private static InvestmentManager Buildings => InvestmentManager.instance;

    private static Gameboard Board => ViewManager.instance.GetGameboardPanel()!.gameboardInstance!;

    private double Points => User!.resources["Points"];

    /// <summary>Also when the carter's figure stands still, whose way out calls for the money.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Each_tap_sends_the_goods_one_stretch_further(bool moves)
    {
        OpenTown();
        Board.sellerLocator!.drones[0].spriteAnimator!.Enabled = moves;
        var points = Points;
        Wait(30);
        Assert.Equal(InvestmentGeneratorState.Ready, Buildings.GetInvestmentGeneratorState(STALL));
        Assert.Equal(0, Buildings.GetInvestmentStorage(STALL));

        Player.Tap("GeneratorLocator1/BuildingImage");
        Player.Tap("GeneratorLocator1/BuildingImage");
        Wait(30);
        Assert.Equal(6, Buildings.GetInvestmentStorage(STALL));

        Player.Tap("CollectorLocator/BuildingImage");
        Wait(30);
        Assert.Equal(0, Buildings.GetInvestmentStorage(STALL));
        Assert.Equal(6, Buildings.GetInvestmentStorage(LODGE));

        Player.Tap("SellerDrone1");
        Wait(30);
        Assert.Equal(0, Buildings.GetInvestmentStorage(LODGE));
        Assert.Equal(points + 6, Points);
        Assert.Equal(InvestmentSellerState.Idle, Buildings.GetInvestmentSellerState(GATE));
        Assert.Empty(Errors);
    }

    [Fact]
    public void Only_whoever_has_something_to_fetch_glows()
    {
        OpenTown();
        User!.investments[LODGE].storage = 6;
        Wait(1);
        Assert.NotNull(Player.FindOrNull("SellerLocator/WaitingRing"));
        Assert.Null(Player.FindOrNull("CollectorLocator/WaitingRing"));
        Player.Tap("SellerDrone1");
        Wait(30);
        Assert.Null(Player.FindOrNull("SellerLocator/WaitingRing"));
    }

    [Fact]
    public void The_gate_s_ring_runs_on_while_its_carter_leaves()
    {
        OpenTown();
        User!.investments[LODGE].storage = 6;
        Wait(1);
        Player.Tap("SellerDrone1");
        WaitUntil(() => Buildings.GetInvestmentSellerState(GATE) == InvestmentSellerState.Exiting);
        Frames(20);
        var ring = Board.sellerLocator!.investmentScenery!.productionFillerContainer!.productionUIInstance!.radialProgressBar!;
        Assert.InRange(ring.currentValue / ring.maxValue, 0.3, 0.6);
    }

    /// <summary>The formula works for players who are away; for them and for those who look on, a town is worth the same.</summary>
    [Theory]
    [InlineData(1, 2)]
    [InlineData(3, 2)]
    [InlineData(40, 2)]
    [InlineData(3, 0)]
    public void What_runs_by_itself_earns_what_the_formula_says(double cycle, double moveTime)
    {
        const int SECONDS = 600;
        OpenTown();
        SetBase(TraitUtil.GetInvestmentSpeedTrait(STALL)!, 6 / cycle);
        SetBase(TraitUtil.GetInvestmentDroneMoveTimeTrait(STALL)!, moveTime);
        Automate();
        Wait(60);
        var points = Points;
        Wait(SECONDS);
        var expected = IdleManager.instance.CalculateTimeWarpResourcesGained(SECONDS)["Points"];
        // One load more or less may be on its way.
        Assert.InRange(Points - points, expected * 0.96 - 6, expected * 1.02 + 6);
    }

    /// <summary>Whoever is on the road when the town moves on has nothing for the new one, and begins there like anybody else.</summary>
    [Fact]
    public void A_new_crater_begins_with_empty_hands_and_works()
    {
        OpenTown();
        // Out of step with the gate, so that all three are loaded at some moment.
        SetBase(TraitUtil.GetInvestmentSpeedTrait(STALL)!, 6.0 / 4);
        Automate();
        User!.investments[STALL].storage = 1000;
        User.investments[LODGE].storage = 1000;
        WaitUntil(() => Board.GetDronesStashAmount(STALL) > 0 && Board.GetDronesStashAmount(LODGE) > 0 && Board.GetDronesStashAmount(GATE) > 0);

        PrestigeManager.instance.Prestige(1, showRewards: false);
        // The ice breaks first.
        WaitUntil(() => User!.prestigeModel.prestigeLevel == 2);
        Assert.All(Buildings.investmentConfigsByName.Keys, name => Assert.Equal(0, Board.GetDronesStashAmount(name)));
        WaitForRestart();
        Assert.Equal(FirstPoints, Points);
        Assert.Equal(1, Buildings.GetInvestmentLevel(GATE));

        Assert.True(Buildings.PurchaseInvestment(STALL, 1));
        Automate();
        var points = Points;
        Wait(60);
        Assert.InRange(Points, points + 30, double.MaxValue);
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData("closes the window")]
    [InlineData("changes the language")]
    [InlineData("is logged in anew")]
    public void Whoever_leaves_in_the_middle_of_a_trip_finds_the_goods_again(string way)
    {
        OpenTown();
        User!.investments[STALL].storage = 1000;
        User.investments[LODGE].storage = 1000;
        var goods = Points + 2000;
        Board.collectorLocator!.TryTriggerDrones();
        WaitUntil(() => Board.GetDronesStashAmount(LODGE) > 0);
        Board.sellerLocator!.TryTriggerDrones();
        WaitUntil(() => Board.GetDronesStashAmount(GATE) > 0);

        switch (way)
        {
            case "closes the window":
                RestartProgram();
                break;
            case "changes the language":
                SessionManager.instance.SaveAndRestartSession(forceDLCUpdate: false);
                WaitForRestart();
                break;
            default:
                SessionManager.instance.RestartSession(forceHardRestart: false, forceDLCUpdate: false);
                WaitForRestart();
                break;
        }
        Assert.Equal(goods, Points + Buildings.GetInvestmentStorage(STALL) + Buildings.GetInvestmentStorage(LODGE));
    }

    private void OpenTown()
    {
        StartGame();
        User!.resources["Points"] = 10;
        foreach (var name in new[] { GATE, LODGE, STALL })
            Assert.True(Buildings.PurchaseInvestment(name, 1));
        ViewManager.instance.CloseAllDialogs();
    }

    private static void Automate()
    {
        foreach (var name in Buildings.GetActiveInvestmentNames())
            Buildings.GetInvestment(name)!.automated = true;
    }

    private static void SetBase(Trait trait, double value) => trait.ModifyBase(value - trait.baseValue);

    private void Wait(double seconds) => Frames((int)(seconds * 30), 1.0 / 30);
}
