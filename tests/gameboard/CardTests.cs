using System.Numerics;
using Moonforge.Board;
using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Production;
using Moonforge.Rules;
using Moonforge.Tests.Harness;
using Moonforge.Views;

namespace Moonforge.Tests.Board;

/// <summary>Buying on the board, by taps alone.</summary>
public sealed class CardTests : StartedGameTest
{
    private const string BUTTON = "GeneratorLocator1/PurchaseButton";

    public CardTests() => StartGame();

    private static GameboardPanel Panel => ViewManager.instance.GetGameboardPanel()!;

    private static InvestmentUI Card => ViewManager.instance.GetGameboard()!.GetGeneratorLocator(0)!.investmentUI!;

    private static int Level => InvestmentManager.instance.GetInvestmentLevel("LanternStall");

    private static void SetPoints(double amount) => ResourceManager.instance.SetResourceAmount("Points", amount);

    [Fact]
    public void A_card_says_what_a_tap_buys_and_whether_there_is_light_for_it()
    {
        SetPoints(10);
        Frames(30);
        Assert.Equal("10", Card.unlockCostLabel!.Text);
        Assert.False(Card.rankContainer!.ActiveSelf);

        Player.Tap(BUTTON);
        Frames(30);
        Assert.Contains("Lantern Stall", Player.ReadTexts("DialogCanvas"));
        Player.Tap("AcceptButton");
        Frames(30);
        Assert.Equal(1, Level);
        Assert.Equal(0, User!.resources["Points"]);
        Assert.False(Card.purchaseButton!.Interactable);
        Assert.Equal("Level 1", Card.levelLabel!.Text);

        SetPoints(1_000);
        Frames(30);
        Assert.StartsWith("Level 1 ", Card.levelLabel.Text);
        InvestmentManager.instance.IncrementBuyAmountIndex();
        Frames(30);
        Player.Tap(BUTTON);
        // As many as there is light for, but no further than the next rank.
        Assert.Equal(10, Level);
    }

    [Fact]
    public void A_held_button_goes_on_buying_until_the_light_is_gone()
    {
        SetPoints(1_000);
        InvestmentManager.instance.PurchaseInvestment("LanternStall", 10);
        ViewManager.instance.CloseAllDialogs();
        SetPoints(200);
        Frames(30);
        Player.Press(BUTTON, 400);
        Assert.InRange(Level, 13, 19);
        Assert.True(User!.resources["Points"] < InvestmentManager.instance.GetInvestmentPurchaseCost("LanternStall", 1));
        Assert.Empty(Errors);
    }

    /// <summary>Whoever holds the button of an empty plot means one workshop, not all levels behind the dialog that opens.</summary>
    [Fact]
    public void A_dialog_ends_a_held_purchase()
    {
        SetPoints(1_000);
        Frames(30);
        Player.Press(BUTTON, 120);
        Assert.Equal(1, Level);
        Assert.IsType<InvestmentUnlockDialog>(Dialog);
    }

    [Fact]
    public void A_held_button_holds_the_board_still_and_buys_nothing_more_on_release()
    {
        InvestmentManager.instance.PurchaseInvestment("LanternStall", 1);
        ViewManager.instance.CloseAllDialogs();
        SetPoints(100_000);
        Frames(30);
        Player.Press(BUTTON, 30);
        var before = Level;
        Assert.InRange(before, 2, 5);
        Player.Move(new Vector2(0, 36), 30);
        Assert.InRange(Level, before + 1, 100);
        Assert.Equal(1, Panel.scrollRect!.VerticalPosition);
        before = Level;
        Player.Release();
        Assert.Equal(before, Level);
    }

    /// <summary>Not even to who taps in the moment in which the light comes in.</summary>
    [Fact]
    public void What_has_a_condition_is_not_sold_before_it_holds()
    {
        InvestmentManager.instance.GetInvestmentConfig("LanternStall")!.purchasePrereqs = [new DisabledPrerequisite()];
        SetPoints(0);
        Frames(30);
        SetPoints(100);
        Player.Tap(BUTTON);
        Assert.Equal(0, Level);
    }

    [Fact]
    public void A_new_rank_brings_its_medal_and_sparks()
    {
        InvestmentManager.instance.PurchaseInvestment("LanternStall", 1);
        ViewManager.instance.CloseAllDialogs();
        SetPoints(100_000);
        InvestmentManager.instance.IncrementBuyAmountIndex();
        Frames(30);
        var medal = Card.rankMark!.Sprite;
        Player.Tap(BUTTON);
        Assert.Equal(medal, Card.rankMark.Sprite);
        Assert.Contains("+1", Player.ReadTexts("LevelLabel"));
        Frames(120);
        Assert.NotEqual(medal, Card.rankMark.Sprite);
        Assert.False(Card.rankUpPfx!.ActiveSelf);
        Assert.Equal("Level 10 ", Card.levelLabel!.Text[..9]);
        Assert.Empty(Errors);
    }

    [Fact]
    public void Sparks_that_a_restart_surprises_are_gone_afterwards()
    {
        InvestmentManager.instance.PurchaseInvestment("LanternStall", 1);
        ViewManager.instance.CloseAllDialogs();
        SetPoints(100_000);
        Frames(30);
        InvestmentManager.instance.PurchaseInvestment("LanternStall", 9);
        Assert.Contains("+1", Player.ReadTexts("LevelLabel"));
        GameManager.instance.StartSteps(GameManager.instance.SoftRestart());
        WaitForRestart();
        Frames(120);
        Assert.Single(Player.ReadTexts("LevelLabel"));
    }

    [Fact]
    public void The_ring_tells_how_far_the_work_is_and_that_it_waits()
    {
        InvestmentManager.instance.PurchaseInvestment("LanternStall", 1);
        ViewManager.instance.CloseAllDialogs();
        var ring = ViewManager.instance.GetGameboard()!.GetGeneratorLocator(0)!.investmentScenery!.productionFillerContainer!.productionUIInstance!;
        Frames(60);
        Assert.InRange(ring.radialProgressBar!.currentValue / ring.radialProgressBar.maxValue, 0.1, 0.6);
        Assert.Equal("Makes 6", ring.progressInfoText!.Text);

        WaitUntil(() => InvestmentManager.instance.GetInvestmentGeneratorState("LanternStall") == InvestmentGeneratorState.Ready);
        Frames(2);
        Assert.Equal(1, ring.radialProgressBar.currentValue / ring.radialProgressBar.maxValue);
        Assert.Equal("Ready!", ring.progressInfoText.Text);
        Assert.True(ring.readyToCollectPfx!.ActiveSelf);

        ring.OnClick();
        Frames(2);
        Assert.NotEqual("Ready!", ring.progressInfoText.Text);
    }
}
