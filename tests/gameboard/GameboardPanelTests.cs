using System.Numerics;
using Moonforge.Board;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Input;
using Moonforge.Engine.UI;
using Moonforge.Production;
using Moonforge.Tests.Harness;
using Moonforge.Views;
using Moonforge.Workers;

namespace Moonforge.Tests.Board;

/// <summary>The board in its view.</summary>
public sealed class GameboardPanelTests : StartedGameTest
{
    private const string BUILDING = "GeneratorLocator1/BuildingImage";

    public GameboardPanelTests() => StartGame();

    private static GameboardPanel Panel => ViewManager.instance.GetGameboardPanel()!;

    private static ScrollView View => Panel.scrollRect!;

    [Fact]
    public void It_opens_at_the_top_and_follows_wheel_and_finger()
    {
        Assert.Equal(3000, Panel.scrollContent!.Height);
        Assert.Equal(1, View.VerticalPosition);
        // Also with the mouse on the panels.
        Player.Wheel("SettingsButton", -1);
        Frames(60);
        var turned = View.VerticalPosition;
        Assert.InRange(turned, 0.1f, 0.99f);

        BuyStall();
        Player.Drag(BUILDING, new Vector2(0, 200), 20);
        Assert.InRange(View.VerticalPosition, 0, turned - 0.1f);
        Assert.Equal(InvestmentGeneratorState.Generating, InvestmentManager.instance.GetInvestmentGeneratorState("LanternStall"));
    }

    /// <summary>A press trembles a little.</summary>
    [Fact]
    public void A_tap_on_a_workshop_never_moves_the_board()
    {
        BuyStall();
        WaitUntil(() => InvestmentManager.instance.GetInvestmentGeneratorState("LanternStall") == InvestmentGeneratorState.Ready);
        Player.Drag(BUILDING, new Vector2(5, 15), 3);
        Assert.Equal(1, View.VerticalPosition);
        Assert.Equal(InvestmentGeneratorState.DronesTriggered, InvestmentManager.instance.GetInvestmentGeneratorState("LanternStall"));
    }

    [Fact]
    public void It_hardly_gives_way_at_its_ends()
    {
        Player.Press("ScrollRect");
        Player.Move(new Vector2(0, -700));
        Assert.InRange(View.VerticalPosition, 1.01f, 1.026f);
        Player.Release();
        Frames(60);
        Assert.Equal(1, View.VerticalPosition, 3);
    }

    [Fact]
    public void It_brings_a_place_into_view_by_itself()
    {
        Panel.ScrollToInvestment("OldObservatory");
        Frames(5);
        Assert.True(Panel.animatingScroll);
        Player.Wheel("ScrollRect", 5);
        Frames(40);
        Assert.False(Panel.animatingScroll);
        Assert.Equal(0, View.VerticalPosition, 3);
        // Where it is wanted last counts.
        Panel.ScrollToInvestment("DustSieve");
        Frames(5);
        Panel.ScrollToInvestment("MoonGate");
        Frames(40);
        Assert.Equal(1, View.VerticalPosition, 3);
        Panel.ScrollToInvestment("GreatForge");
        Assert.False(Panel.animatingScroll);
    }

    /// <summary>The gate, which is needed all the time, stays within reach as long as it can.</summary>
    [Fact]
    public void A_new_building_comes_up_only_if_the_menu_would_cover_its_card()
    {
        BuyStall();
        Assert.Equal(1, View.VerticalPosition);
        Buy("DustSieve", 25);
        Assert.InRange(View.VerticalPosition, 0.5f, 0.99f);
        var button = Player.Find("GeneratorLocator2/PurchaseButton").Position.Y;
        Assert.True(button > Player.Find("MenuButton").Position.Y + 100);
    }

    /// <summary>Prices lie there, of buildings that the player doesn't see.</summary>
    [Fact]
    public void Nothing_takes_taps_in_the_dark_around_the_counters()
    {
        BuyStall();
        var hidden = Panel.scrollContent!.Height - View.Viewport!.Height;
        for (var down = 0; down <= hidden; down += 20)
        {
            View.VerticalPosition = 1 - down / hidden;
            Frames(1);
            // At the upper end of the board it is dark behind the lamps only.
            for (var y = 0; y < (down < 220 ? 280 : 360); y += 10)
            {
                for (var x = 5; x < Display.ReferenceWidth; x += 10)
                {
                    var hit = HitTest.At(new Vector2(x, Display.Size.Y - y) * Display.Scale);
                    Assert.False(hit?.IsBelow(Panel.scrollContent) == true, $"{hit?.Parent?.Name}/{hit?.Name} at {x}, {y} with the board at {down}");
                }
            }
        }
    }

    [Fact]
    public void Below_a_full_screen_it_works_on_undrawn()
    {
        BuyStall();
        ViewManager.instance.LoadScreen<WorkerScreen>();
        Frames(30);
        Assert.Equal(0, View.GetComponent<CanvasGroup>()!.Alpha);
        WaitUntil(() => InvestmentManager.instance.GetInvestmentGeneratorState("LanternStall") == InvestmentGeneratorState.Ready);
        ViewManager.instance.UnloadActiveScreen();
        Frames(30);
        Assert.Equal(1, View.GetComponent<CanvasGroup>()!.Alpha);
        Assert.Empty(Errors);
    }

    private void BuyStall() => Buy("LanternStall", 10);

    private void Buy(string building, double price)
    {
        User!.resources["Points"] = price;
        InvestmentManager.instance.PurchaseInvestment(building, 1);
        ViewManager.instance.CloseAllDialogs();
        Frames(30);
    }
}
