using Moonforge.Ads;
using Moonforge.Economy;
using Moonforge.Engine.Input;
using Moonforge.Production;
using Moonforge.Shop;
using Moonforge.Tests.Harness;
using Moonforge.Views;

namespace Moonforge.Tests.Production;

/// <summary>What the player is told after a time away, and what can be made of it.</summary>
public sealed class GreetingTests : StartedGameTest
{
    private const int HOUR = 3600;

    public GreetingTests() => StartGame();

    private static ResourceManager Wallet => ResourceManager.instance;

    private static WelcomeBackDialog? Greeting => Dialog as WelcomeBackDialog;

    [Fact]
    public void What_came_in_can_be_tripled_once_for_Starglass()
    {
        Wallet.SetResourceAmount("Premium", 5);
        Greet(new() { ["Points"] = 1200, ["Workers"] = 3 }, HOUR);
        Assert.Equal(["+1,200", "+3"], Greeting!.resourcesEarnedLayout!.GetCells().Select(cell => cell.iconAndAmount!.labelText));
        var (points, sparks) = (Wallet.GetResourceAmount("Points"), Wallet.GetResourceAmount("Workers"));

        Player.Tap("SecondProductionMultiplierButton");
        Frames(30);
        Assert.IsType<ResourceConsumptionConfirmationDialog>(Dialog);
        // Whoever shies away from the price keeps the offer.
        Player.Type(Key.Escape);
        Frames(30);
        Player.Tap("SecondProductionMultiplierButton");
        Frames(30);
        Player.Tap("AcceptButton");
        Frames(120);

        Assert.Equal(
            (points + 2400, sparks + 6, 1),
            (Wallet.GetResourceAmount("Points"), Wallet.GetResourceAmount("Workers"), Wallet.GetResourceAmount("Premium")));
        Assert.Equal(["+3,600", "+9"], Greeting!.resourcesEarnedLayout!.GetCells().Select(cell => cell.iconAndAmount!.labelText));
        Assert.Null(Player.FindOrNull("SecondProductionMultiplierButton"));
        // Also when the offer is open again.
        WaitUntil(() => AdHocRewardManager.instance.IsOfferActive("ReturnFromOffline3X"));
        Greet(new() { ["Points"] = 400 }, 60);
        Assert.Equal("+4,000", Greeting.resourcesEarnedLayout.GetCells()[0].iconAndAmount!.labelText);
        Assert.Null(Player.FindOrNull("SecondProductionMultiplierButton"));
    }

    [Fact]
    public void Who_can_t_pay_keeps_what_there_is()
    {
        Wallet.SetResourceAmount("Premium", 3);
        Greet(new() { ["Points"] = 1200 }, HOUR);
        var points = User!.resources["Points"];
        Player.Tap("SecondProductionMultiplierButton");
        Frames(30);
        Player.Tap("AcceptButton");
        Frames(30);
        Assert.Contains("NOT QUITE", Player.ReadTexts("DialogCanvas"));
        Assert.Equal((points, 3), (User.resources["Points"], User.resources["Premium"]));

        var cost = new ResourceCost { resourceName = "Premium", amount = 1 };
        Assert.False(IdleManager.instance.TryMultiplyWelcomeBackDialogResources(new() { ["Points"] = 5 }, 1, cost, 60));
        Assert.Equal(3, User.resources["Premium"]);
    }

    /// <summary>A market's first table is listed also while nobody works there.</summary>
    [Fact]
    public void More_of_nothing_is_nothing_to_complain_of()
    {
        var points = User!.resources["Points"];
        Assert.True(IdleManager.instance.TryMultiplyWelcomeBackDialogResources(new() { ["Points"] = 5, ["CraftingToken"] = 0 }, 2, null, 60));
        Assert.Equal(points + 5, User.resources["Points"]);
        Assert.DoesNotContain("Cannot modify resource amount; delta is zero.", Complaints);
    }

    [Fact]
    public void A_second_return_doesn_t_wipe_the_night_away()
    {
        Greet(new() { ["Points"] = 1000 }, 8 * HOUR);
        // The question about the first price is no use any more.
        Player.Tap("SecondProductionMultiplierButton");
        Frames(30);
        Greet(new() { ["Points"] = 200, ["Workers"] = 1 }, 2 * HOUR + 8);
        Assert.Contains("You were away for 10h", Player.ReadTexts("DialogCanvas"));
        Assert.Equal(["+1,200", "+1"], Greeting!.resourcesEarnedLayout!.GetCells().Select(cell => cell.iconAndAmount!.labelText));
        Assert.Equal("14", Greeting.secondProductionMultiplierButtonText!.Text);
    }

    /// <summary>Sparks come in without anybody, so they say nothing about who works. The price is for more Lumen.</summary>
    [Theory]
    [InlineData(0, 0, "This crater", false, "OK")]
    [InlineData(0, 4, "This crater", false, "Collect")]
    [InlineData(9, 0, "Everyone", true, "Collect")]
    public void A_town_that_sold_nothing_is_told_why(double points, double sparks, string message, bool isOffered, string button)
    {
        Greet(new() { ["Points"] = points, ["Workers"] = sparks }, HOUR);
        Assert.Contains(Player.ReadTexts("Speaker"), text => text.StartsWith(message, StringComparison.Ordinal));
        Assert.Equal(isOffered, Player.FindOrNull("SecondProductionMultiplierButton") != null);
        Assert.Equal([button], Player.ReadTexts("ContinueButton"));
    }

    [Theory]
    [InlineData("ContinueButton")]
    [InlineData("CloseButton")]
    [InlineData("Escape")]
    [InlineData("Beside")]
    public void However_it_is_closed_the_game_goes_on_once(string way)
    {
        var closed = 0;
        DialogHelper.DisplayWelcomeBackDialog(new() { offlineTime = 60, closeButtonCallback = () => closed++ });
        Frames(30);
        switch (way)
        {
            case "Escape":
                Player.Type(Key.Escape);
                break;
            case "Beside":
                ViewManager.instance.dialogCanvasPanel!.dialogPanel!.OnBackgroundPress();
                ViewManager.instance.dialogCanvasPanel.dialogPanel.OnBackgroundClick();
                break;
            default:
                Player.Tap(way);
                Player.Tap(way);
                break;
        }
        Frames(30);
        Assert.Equal((null, 1), (Dialog, closed));
    }

    private void Greet(Dictionary<string, double> gains, int seconds)
    {
        Assert.True(IdleManager.instance.TryDisplayWelcomeBackDialog(gains, seconds));
        Frames(90);
    }
}
