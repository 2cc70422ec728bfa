using System.Numerics;
using Moonforge.Board;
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

    /// <summary>Sixty purchases a second would be far beyond it before anybody could let go.</summary>
    [Theory]
    [InlineData(1e9, 80, 100)]
    // The first quest asks for it.
    [InlineData(1e10, 1, 5)]
    // Ranks that are small change don't stop anybody.
    [InlineData(1e12, 80, 175)]
    public void A_held_button_buys_up_to_a_new_rank_or_what_a_quest_asks_for(double purse, int from, int to)
    {
        SetPoints(purse);
        InvestmentManager.instance.PurchaseInvestment("LanternStall", from);
        ViewManager.instance.CloseAllDialogs();
        Frames(30);
        Player.Press(BUTTON, 0);
        WaitUntil(() => Level >= to, seconds: 5);
        Frames(120);
        Player.Release();
        Assert.Equal(to, Level);
        Player.Press(BUTTON, 60);
        Player.Release();
        Assert.InRange(Level, to + 1, to + 10);
    }

    /// <summary>Also when each purchase goes up to the next rank, past the level that the quest names.</summary>
    [Fact]
    public void A_held_button_that_buys_whole_ranks_stops_where_a_quest_is_done()
    {
        InvestmentManager.instance.PurchaseInvestment("LanternStall", 1);
        ViewManager.instance.CloseAllDialogs();
        SetPoints(1e10);
        InvestmentManager.instance.IncrementBuyAmountIndex();
        Frames(30);
        Player.Press(BUTTON, 0);
        WaitUntil(() => Level > 1, seconds: 5);
        Frames(120);
        Player.Release();
        Assert.Equal(10, Level);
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
    public void A_price_that_is_too_high_says_what_is_missing()
    {
        SetPoints(10);
        Frames(30);
        Player.Tap("GeneratorLocator2/PurchaseButton");
        Frames(30);
        Assert.Contains("15 Lumen to go", Player.ReadTexts("TooltipPanel"));
        Player.Wheel("ScrollRect", -3);
        Frames(60);
        Assert.Null(Player.FindOrNull("TooltipPanel"));

        Player.Tap("GeneratorLocator2/PurchaseButton");
        Frames(30);
        Assert.NotNull(Player.FindOrNull("TooltipPanel"));
        // Whoever taps in the moment in which the light comes in has what he wants.
        SetPoints(100);
        Player.Tap("GeneratorLocator2/PurchaseButton");
        Assert.True(InvestmentManager.instance.IsInvestmentActive("DustSieve"));
        Frames(60);
        Assert.Null(Player.FindOrNull("TooltipPanel"));
    }

    /// <summary>Then new levels elsewhere bring nothing.</summary>
    [Fact]
    public void The_card_of_a_lodge_that_cannot_keep_up_draws_the_eye()
    {
        var investments = InvestmentManager.instance;
        SetPoints(10);
        investments.PurchaseInvestment("LanternStall", 1);
        investments.PurchaseInvestment("PorterLodge", 1);
        ViewManager.instance.CloseAllDialogs();
        var card = ViewManager.instance.GetGameboard()!.collectorLocator!.investmentUI!;
        var trip = investments.GetInvestmentCurrentCapacity("PorterLodge");
        User!.investments["LanternStall"].storage = 3 * trip;
        Frames(30);
        Assert.Same(card.usualGround, card.ground!.Sprite);
        User.investments["LanternStall"].storage = 3 * trip + 1;
        Frames(30);
        Assert.Same(card.tightGround, card.ground.Sprite);

        // Who sees that needs no words. Who has scrolled away is told.
        SetPoints(1000);
        investments.PurchaseInvestment("LanternStall", 1);
        Frames(30);
        Assert.Null(Player.FindOrNull("HintFlyUp"));
        var board = ViewManager.instance.GetGameboardPanel()!.scrollRect!;
        board.VerticalPosition = 0;
        Frames(30);
        investments.PurchaseInvestment("LanternStall", 1);
        Frames(2);
        Assert.Contains("Porters' Lodge can't keep up", Player.ReadTexts("HintFlyUp"));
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
