using Moonforge.Core;
using Moonforge.Engine.Input;
using Moonforge.Engine.Scene;
using Moonforge.Engine.Text;
using Moonforge.Engine.Time;
using Moonforge.Engine.UI;
using Moonforge.Engine.Window;
using Moonforge.Services;
using Moonforge.Tests.Harness;
using Moonforge.Views;

namespace Moonforge.Tests.Session;

/// <summary>A small child has got hold of a rich town while a market is open, and taps whatever there is.</summary>
public sealed class ChildAtPlayTests : StartedGameTest
{
    private const int TAPS = 800;

    private readonly List<string> m_tapped = [];

    public ChildAtPlayTests() => Time.UtcNow = new(2027, 1, 2, 12, 0, 0, DateTimeKind.Utc);

    protected override bool HasCalendar => true;

    [Fact]
    public void Whatever_is_tapped_the_game_goes_on()
    {
        OpenTown();
        Play(TAPS);
        WaitUntil(() => GameManager.IsReady());
        Assert.InRange(m_tapped.Count, TAPS / 2, TAPS);
    }

    /// <summary>What a restart heals was broken before.</summary>
    [Fact]
    public void Whatever_was_tapped_a_restart_changes_nothing_in_view()
    {
        OpenTown();
        for (var i = 0; i < 5; i++)
        {
            Play(TAPS / 20);
            GoHome();
            var left = DescribePanels();
            RestartProgram();
            GoHome();
            Assert.Equal(left, DescribePanels());
        }
    }

    private void OpenTown()
    {
        StartGame();
        User!.prestigeModel.prestigeLevel = 7;
        foreach (var resource in new[] { "Points", "Premium", "Workers", "CraftingToken", "UpgradeToken", "LootBoxToken", "CityCoin" })
            User.resources[resource] = 1e5;
        GameManager.instance.StartSteps(GameManager.instance.SoftRestart());
        WaitForRestart();
        Browser.Opener = _ => { };
    }

    private void Play(int taps)
    {
        for (var i = 0; i < taps; i++)
        {
            if (i % 100 == 0)
                Player.Type(Key.Escape);
            if (TapSomething() is { } tapped)
                m_tapped.Add(tapped);
            Frames(RandomSource.Range(1, 40));
            Assert.True(!Errors.Any(), $"{string.Join("; ", Errors)} after {string.Join(", ", m_tapped.TakeLast(10))}");
        }
    }

    /// <summary>Leaves everything, until nothing more comes up for ten seconds.</summary>
    private void GoHome()
    {
        var quiet = 0;
        WaitUntil(() => (quiet = IsAway() ? 0 : quiet + 1) > 300, seconds: 180);
    }

    /// <summary>Whether something is open, or on its way. It is left at once.</summary>
    private static bool IsAway()
    {
        var (game, views) = (GameManager.instance, ViewManager.instance);
        if (!GameManager.IsReady())
            return true;
        if (views is not { activeDialog: null, activeScreen: null } || SceneTree.FindActive<ServicePanel>() != null || Player.FindOrNull("MenuVeil") != null)
            Player.Type(Key.Escape);
        else if (game.gameMode == GameMode.UserEvent)
            game.StartSteps(game.SwitchModeToDefault());
        else
            return false;
        return true;
    }

    /// <summary>What is to be seen and used around the board, but for the figures, which go on.</summary>
    private static List<string> DescribePanels() =>
    [
        .. new[] { "TopHUDPanel", "BottomHUDPanel" }.SelectMany(panel => Player.Find(panel).GetComponentsBelow<Component>())
            .Where(part => part.IsActiveAndEnabled && part is Control or Label)
            .Select(part => $"{part.Object.Parent}/{part} {(part as Control)?.IsUsable} {ReadWords(part as Label)}"),
    ];

    private static string? ReadWords(Label? label) => label?.Text.Any(char.IsDigit) == true ? "#" : label?.Text;
}
