using Moonforge.Board;
using Moonforge.Core;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Input;
using Moonforge.Hud;
using Moonforge.Prestige;
using Moonforge.Shop;
using Moonforge.Tests.Harness;
using Moonforge.Views;
using Moonforge.Workers;

namespace Moonforge.Tests.Hud;

/// <summary>The menu, by taps alone.</summary>
public sealed class NavigationBarTests : StartedGameTest
{
    public NavigationBarTests() => StartGame();

    private static GameboardBottomPanel Bar => ViewManager.instance.GetGameboardPanel()!.bottomHUDPanel!.bottomPanelInstance!;

    private static BaseScreen? Screen => ViewManager.instance.activeScreen;

    private static bool IsShown(string name) => Player.FindOrNull(name) != null;

    [Fact]
    public void It_leads_to_a_screen_and_back()
    {
        Tap("MenuButton");
        Assert.True(IsShown("CloseIcon"));
        Assert.Equal(["Free", "Shop", "People", "Map", "From crater 3", "Home", "From crater 4", "Event"], Player.ReadTexts("Menu"));

        Tap("WorkerButton/NameText");
        Assert.IsType<WorkerScreen>(Screen);
        Assert.Same(Bar.workerButton, Bar.selectedButton);
        Assert.False(IsShown("MenuVeil"));

        Assert.True(IsShown("BackIcon"));
        Tap("MenuButton");
        Assert.Null(Screen);
        Assert.True(IsShown("MenuIcon"));
        Assert.Empty(Errors);
    }

    /// <summary>Whoever has left a screen by another way is on the board, where the menu button opens the menu.</summary>
    [Fact]
    public void Escape_closes_the_menu_first_and_leaves_nothing_to_go_back_to()
    {
        DeepLinkHelper.LoadWorldMapScreen();
        Frames(60);
        Assert.IsType<WorldMapScreen>(Screen);
        Assert.Same(Bar.mapButton, Bar.selectedButton);
        Bar.ToggleMenu();
        Frames(30);

        Player.Type(Key.Escape);
        Frames(30);
        Assert.False(Bar.IsOpen());
        Assert.NotNull(Screen);
        Player.Type(Key.Escape);
        Frames(30);
        Assert.Null(Screen);
        Assert.Null(Bar.selectedButton);

        Tap("MenuButton");
        Assert.True(Bar.IsOpen());
        Tap("MenuVeil");
        Assert.False(Bar.IsOpen());
    }

    /// <summary>The last crater's cycle can end while the player looks at the map, and so can a login.</summary>
    [Fact]
    public void A_restart_leads_from_a_screen_to_the_board()
    {
        DeepLinkHelper.LoadWorldMapScreen();
        Frames(60);
        GameManager.instance.StartSteps(GameManager.instance.SoftRestart());
        WaitForRestart();
        Assert.Null(Screen);
        Assert.Equal(1, ViewManager.instance.GetGameboardPanel()!.scrollRect!.GetComponent<CanvasGroup>()!.Alpha);
        Tap("MenuButton");
        Assert.True(Bar.IsOpen());
    }

    [Fact]
    public void Somebody_new_stands_beside_the_menu_until_the_player_has_looked()
    {
        // A free chest would come first.
        SmartShopSystemHelper.SetSmartCooldownTimestamp(
            (ITimePeriodShopItemConfig)ShopManager.instance.GetShopItemConfig("PocketChest")!, TimeManager.instance.GetServerTime());
        WorkerManager.instance.ModifyWorkerCards("Nell", 1);
        Frames(330);
        Assert.Equal(["New: 1"], Player.ReadTexts("Menu"));
        Tap("WorkerButton");
        Assert.Null(Screen);
        Assert.Equal(["Shop", "New: 1", "People", "Map", "From crater 3", "Home", "From crater 4", "Event"], Player.ReadTexts("Menu"));
        Tap("WorkerButton");
        Assert.IsType<WorkerScreen>(Screen);
        Tap("MenuButton");
        Assert.DoesNotContain(Bar.navigationButtons, button => button != Bar.menuButton && button.Object.ActiveInTree);
    }

    /// <summary>All that there is to see follows from the name of a state.</summary>
    [Theory]
    [InlineData("Open", "ShopButton WorkerButton MapButton HomebaseButton EventButton")]
    [InlineData("Open_NoMap_NoHomebase", "ShopButton WorkerButton EventButton")]
    [InlineData("Expand_NoMap_HighlightWorkerButton", "ShopButton WorkerButton HomebaseButton EventButton")]
    [InlineData("Contract_NoEvent_HighlightMapButton", "MapButton")]
    [InlineData("Closed_HighlightMapButton", "MapButton")]
    [InlineData("Closed", "")]
    public void A_state_shows_what_it_is_called(string state, string shown)
    {
        var menu = Bar.GetComponent<NavigationMenu>()!;
        menu.Play("Open");
        menu.Play(state);
        Frames(30);
        Assert.Equal(shown, string.Join(' ', Bar.navigationButtons.Where(IsWay).Select(button => button.Name)));
        Assert.Equal(state.StartsWith("Open") || state.StartsWith("Expand"), IsShown("MenuVeil"));

        static bool IsWay(BaseNavigationButton button) => button is not MenuNavigationButton && button.Object.ActiveInTree;
    }

    private void Tap(string name)
    {
        Player.Tap(name);
        Frames(40);
    }
}
