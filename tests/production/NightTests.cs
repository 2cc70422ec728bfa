using Moonforge.Core;
using Moonforge.Engine;
using Moonforge.Production;
using Moonforge.Rules;
using Moonforge.Session;
using Moonforge.Tests.Harness;
using Moonforge.Tutorials;

namespace Moonforge.Tests.Production;

/// <summary>The running game while the player sleeps, with the shipped tables.</summary>
public sealed class NightTests : StartedGameTest
{
    private const int NIGHT = 8 * 3600;

    private static InvestmentManager Buildings => InvestmentManager.instance;

    /// <summary>The Lantern Stall makes 6 in 3 seconds, and 2 seconds more go by until they are in its yard.</summary>
    [Fact]
    public void A_town_that_runs_by_itself_earns_over_night_and_saves_at_once()
    {
        OpenTown();
        var points = User!.resources["Points"];

        Sleep();

        Assert.Equal(points + NIGHT / 2 * 6 / 5, User.resources["Points"]);
        WaitUntil(() => !SessionManager.instance.savingUser);
        Assert.Equal(User.resources["Points"], UserModel.Deserialize(SavedTexts["user"])!.resources["Points"]);
        Assert.InRange(StatisticManager.instance.GetStatisticCareerValue(StatisticName.GAME_TIME), NIGHT, NIGHT + 60);
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_clock_that_is_put_right_takes_no_night_away()
    {
        OpenTown();
        var points = User!.resources["Points"];
        Time.UtcNow = Time.UtcNow.AddDays(-30);
        Frames(2);
        Sleep();
        Assert.Equal(points + NIGHT / 2 * 6 / 5, User.resources["Points"]);
    }

    [Fact]
    public void Clocks_run_while_the_game_does()
    {
        OpenTown();
        Buildings.GetInvestment("LanternStall")!.automated = false;
        WaitUntil(() => Buildings.GetInvestmentGeneratorState("LanternStall") == InvestmentGeneratorState.Ready);
        Assert.InRange(Buildings.GetInvestmentProgress("LanternStall"), 3, 3.1);
        Frames(30, 0.1);
        Assert.InRange(Buildings.GetInvestmentProgress("LanternStall"), 3, 3.1);
        Frames(600, 1);
        Assert.Equal(1, User!.resources["Workers"]);
    }

    [Fact]
    public void Until_the_introduction_is_finished_nights_bring_nothing()
    {
        OpenTown();
        TutorialManager.instance.config!.prereqs = null;
        var points = User!.resources["Points"];
        Sleep();
        Assert.Equal(points, User.resources["Points"]);
        Assert.InRange(IdleManager.instance.GetLastIdleTime(0), TimeManager.instance.GetServerTime() - 2, int.MaxValue);
    }

    [Fact]
    public void Who_hides_the_window_while_the_game_starts_misses_nothing()
    {
        OpenTown();
        var points = User!.resources["Points"];
        EndProgram();
        BeginGame();
        FrameLoop.SetPaused(true);
        WaitUntil(() => GameManager.IsReady());
        Sleep();
        Assert.InRange(User!.resources["Points"], points + NIGHT / 2 * 6 / 5, points + (NIGHT + 60) / 2 * 6 / 5);
    }

    private void OpenTown()
    {
        StartGame();
        User!.resources["Points"] = 10;
        foreach (var name in new[] { "MoonGate", "PorterLodge", "LanternStall" })
        {
            Assert.True(Buildings.PurchaseInvestment(name, 1));
            Buildings.GetInvestment(name)!.automated = true;
        }
        Frames(2);
    }

    private void Sleep()
    {
        FrameLoop.SetPaused(true);
        Frames();
        Time.Advance(NIGHT);
        FrameLoop.SetPaused(false);
        // The server's time comes first.
        WaitUntil(() => !IdleManager.instance.paused && !IdleManager.instance.processOfflineNextUpdate);
    }
}
