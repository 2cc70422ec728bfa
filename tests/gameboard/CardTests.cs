using Moonforge.Board;
using Moonforge.Economy;
using Moonforge.Production;
using Moonforge.Tests.Harness;
using Moonforge.Views;

namespace Moonforge.Tests.Board;

/// <summary>Buying on the board, by taps alone.</summary>
public sealed class CardTests : StartedGameTest
{
    private const string BUTTON = "GeneratorLocator1/PurchaseButton";

    public CardTests() => StartGame();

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
        SetPoints(300);
        InvestmentManager.instance.PurchaseInvestment("LanternStall", 1);
        ViewManager.instance.CloseAllDialogs();
        Frames(30);
        Player.Press(BUTTON, 400);
        Assert.InRange(Level, 8, 30);
        Assert.True(User!.resources["Points"] < InvestmentManager.instance.GetInvestmentPurchaseCost("LanternStall", 1));
        Assert.Empty(Errors);
    }

    [Fact]
    public void The_ring_tells_how_far_the_work_is_and_that_it_waits()
    {
        InvestmentManager.instance.PurchaseInvestment("LanternStall", 1);
        ViewManager.instance.CloseAllDialogs();
        var ring = ViewManager.instance.GetGameboard()!.GetGeneratorLocator(0)!.investmentScenery!.productionFillerContainer!.productionUIInstance!;
        Frames(60);
        Assert.InRange(ring.radialProgressBar!.currentValue / ring.radialProgressBar.maxValue, 0.1, 0.6);
        Assert.Equal("+6", ring.progressInfoText!.Text);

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
