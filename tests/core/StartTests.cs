/*
 * Runs the whole start of the game, its restarts and its changes of mode against a temporary set
 * of data files. Begin clears static state and builds the scene, FinishStart runs one-second
 * frames until the game is ready, and StartGame does both and then opens the test event. Rebuilds
 * are step routines handed to the game manager, which advance as frames pass. Many tests interrupt
 * such a routine or start a second one, then check the step counters, the mode and the ready
 * state.
 */
using Halvix;
using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Engine;
using Moonforge.Engine.Scene;
using Moonforge.Engine.Steps;
using Moonforge.LiveOps;
using Moonforge.Session;
using Moonforge.Tests.Harness;

namespace Moonforge.Tests.Core;

/// <summary>The start, restarts and changes of mode, with the backend switched off and nothing to see.</summary>
public sealed class StartTests : SceneTest
{
    private const string EVENT = "Festival";

    private readonly DataFiles _data = new();

    public StartTests()
    {
        // With this flag off the start stops behind an alert, as the test of the missing publisher
        // shows.
        PlatformUtil.isEditor = true;
        _data.TakeShippedSettings();
        // The tables hold only their heading row, and the scene holds a single object with the
        // game manager.
        foreach (var table in new[] { "Localization", "Sprites", "Prefabs" })
            _data.Write($"data/texts/{table}.csv", "KEY,English\n");
        _data.Write("data/templates/Main.xml", """<object component="GameManager" />""");
    }

    private static GameManager Game => GameManager.instance;

    [Fact]
    public void The_game_is_ready_when_all_lists_have_run()
    {
        Begin();
        Frames();
        Assert.True(Game.initializing);
        Assert.False(GameManager.IsReady());
        FinishStart();
        Assert.False(Game.initializing);
        // The total is exact, so a change in the number of steps the start takes has to be matched
        // here.
        Assert.Equal((75, 75), (Game.currentStep, Game.totalSteps));
    }

    [Theory]
    [InlineData("NightManager", "NightManager does not have an instance property.")]
    [InlineData("ConfigManager", "ConfigManager does not have a Initialize method.")]
    public void What_is_missing_costs_a_warning(string manager, string warning)
    {
        Begin();
        // The routine has to end at once with a warning, so that one bad entry does not hold up
        // those after it.
        var routine = Game.StartSteps(ManagerInvoker.Invoke(manager, ManagerMethodName.Initialize, null));
        Assert.True(routine.IsEnded);
        Assert.Contains(warning, Complaints);
    }

    [Fact]
    public void Nothing_starts_without_the_environment_file()
    {
        // The JSON breaks off in the middle. The start must give up before the log manager is
        // made, with a single complaint.
        _data.Write("data/config/environment.json", "{ \"name\": ");
        Begin();
        Frames(20, 1);
        Assert.Equal(["Failed to parse environment config."], Complaints);
        Assert.False(Game.initializing);
        Assert.False(LogManager.exists);
    }

    [Fact]
    public void A_start_ends_where_an_alert_interrupts_it()
    {
        // Each round starts afresh and interrupts one moment later than the last, at frames 1, 2,
        // 3, 4, 6, 8, 11 and so on. The loop ends once a start completes within the given frames.
        for (var moment = 1; ; moment += Stride(moment))
        {
            Begin();
            Frames(moment, 1);
            if (Game.initialized)
                break;
            AssertNothingGoesOn();
            Assert.True(Game.initializing);
        }
    }

    [Theory]
    [InlineData("restart")]
    [InlineData("new session")]
    [InlineData("enter event")]
    [InlineData("leave event")]
    public void A_restart_or_change_of_mode_ends_where_an_alert_interrupts_it(string what)
    {
        // Begins at 0, which interrupts the rebuild before a single frame has followed its start.
        for (var moment = 0; ; moment += Stride(moment))
        {
            StartGame();
            Game.StartSteps(Rebuild(what));
            Frames(moment, 1);
            if (GameManager.IsReady())
                break;
            AssertNothingGoesOn();
            Assert.True(Game.restarting);
            // The entries were cleared after the interruption, so this proves that nothing was
            // saved in the 20 frames since.
            Assert.DoesNotContain(Entries, entry => entry.Message == "Saved to LocalStorage.");
        }
    }

    [Theory]
    [InlineData("restart", 28)]
    [InlineData("new session", 29)]
    [InlineData("enter event", 45)]
    [InlineData("leave event", 45)]
    public void The_game_is_ready_again_after_a_rebuild(string what, int steps)
    {
        // The started game is in the default mode, so "leave event" rebuilds the main game without
        // having been in an event.
        StartGame();
        var game = Game;
        game.StartSteps(Rebuild(what));
        Assert.False(GameManager.IsReady());
        Frames(100, 1);
        Assert.True(GameManager.IsReady());
        Assert.Equal((steps, steps), (game.currentStep, game.totalSteps));
        Assert.Equal(what == "enter event" ? GameMode.UserEvent : GameMode.Default, game.gameMode);
        // These rebuilds keep the same game manager, unlike a hard restart.
        Assert.Same(game, Game);
    }

    [Fact]
    public void A_missing_publisher_stops_the_start_behind_an_alert()
    {
        PlatformUtil.isEditor = false;
        Begin();
        Frames(200, 1);
        Assert.False(Game.initialized);
        Assert.True(Game.restarting);
        Assert.False(SessionManager.instance.initialized);
    }

    [Fact]
    public void A_hard_restart_begins_anew_whatever_else_happens()
    {
        StartGame();
        var before = Game;
        var log = LogManager.instance;
        before.StartSteps(before.HardRestart());
        // An interruption must not stop a hard restart: the old game manager is gone two frames
        // later and a new start completes. The log manager outlives it.
        GameManager.InterruptStart();
        Frames(2);
        Assert.False(before.Exists());
        FinishStart();
        Assert.Same(log, LogManager.instance);
    }

    [Fact]
    public void A_soft_restart_waits_for_no_session_that_is_gone()
    {
        Begin();
        // The start has not run yet, so there is no session to leave, and the restart must not
        // stay pending.
        Game.StartSteps(Game.SoftRestart());
        Assert.False(Game.restarting);
    }

    [Fact]
    public void A_second_soft_restart_ends_the_first()
    {
        StartGame();
        Game.StartSteps(Game.SoftRestart());
        // Five frames leave the first restart under way when the second begins; the game must
        // still become ready, with the second one ended.
        Frames(5);
        var second = Game.StartSteps(Game.SoftRestart());
        FinishStart();
        Assert.True(second.IsEnded);
    }

    [Fact]
    public void One_rebuild_refuses_another()
    {
        StartGame();
        // On its own this marks the game as restarting and nothing completes it, so each later
        // request is refused with a complaint.
        Game.StartSteps(Game.PreRestart());
        Entries.Clear();
        Game.StartSteps(Game.PreRestart());
        Game.StartSteps(Game.SwitchModeToDefault());
        Game.StartSteps(Game.SwitchModeToUserEvent(EVENT));
        Assert.Equal(
            ["GameManager is already restarting.", "Cannot switch modes; already restarting.", "Cannot switch modes; already restarting."],
            Complaints);
    }

    [Fact]
    public void An_event_that_does_not_open_leaves_the_main_game()
    {
        StartGame();
        Game.StartSteps(Game.SwitchModeToUserEvent("Unknown"));
        Assert.True(GameManager.IsReady());
        Assert.Equal("Unknown cannot be activated.", Complaints.Last());

        // The event ends while the town is saved.
        Game.StartSteps(Game.SwitchModeToUserEvent(EVENT));
        // No frame has run since the switch was asked for, so the event vanishes while the switch
        // is still waiting.
        UserEventManager.instance.scheduleConfigsByName.Clear();
        Frames(100, 1);
        Assert.True(GameManager.IsReady());
        Assert.Equal(GameMode.Default, Game.gameMode);
    }

    [Fact]
    public void Who_begins_anew_during_an_event_gets_what_the_main_game_gives()
    {
        // The main game gives 2 points and the event 1, so the amount tells which configuration a
        // new user was made from. Resetting during the event must give the main game's user 2.
        _data.Write("data/config/SessionConfig.json", """{ "defaultUser": { "resources": { "Points": 2 } } }""");
        _data.Write("data/config/user_events/Market.json", """{ "defaultUser": { "resources": { "Points": 1 } } }""");
        StartGame();
        UserEventManager.instance.templateConfigsByName[EVENT].session = "Market";
        Game.StartSteps(Game.SwitchModeToUserEvent(EVENT));
        FinishStart();
        Assert.Equal(1, SessionManager.instance.GetDefaultUser()!.resources["Points"]);
        SessionManager.instance.ResetUser();
        // FinishStart returns at once while the game is ready, so the restart needs these frames
        // to get going first.
        Frames(2);
        FinishStart();
        Assert.Equal(2, UserManager.instance.GetUser(GameMode.Default)!.resources["Points"]);
    }

    public override void Dispose()
    {
        base.Dispose();
        PlatformUtil.isEditor = false;
        _data.Dispose();
    }

    /// <summary>Makes the scene, as the program does when it is started.</summary>
    private static void Begin()
    {
        // Frame loop, quitting flag, preference store and language table are static. The
        // interruption tests build several games in one run, and none may inherit anything from
        // the one before.
        FrameLoop.Reset();
        GameManager.quitting = false;
        PlayerPrefsHelper.store = new MemoryDeviceStore();
        LanguageTable.Reset();
        GameScene.Build();
    }

    /// <summary>
    /// The event is opened only after the start, so the start itself runs without it.
    /// </summary>
    private void StartGame()
    {
        Begin();
        FinishStart();
        TestEvents.Open(EVENT);
    }

    /// <summary>
    /// The limit of 200 frames turns a start that hangs into a failed assertion instead of an
    /// endless loop.
    /// </summary>
    private void FinishStart()
    {
        for (var i = 0; i < 200 && !GameManager.IsReady(); i++)
            Frames(1, 1);
        Assert.True(GameManager.IsReady());
    }

    /// <summary>
    /// Calling an iterator runs none of it yet; the work begins when the caller passes the result
    /// to StartSteps.
    /// </summary>
    private static IEnumerator<Wait> Rebuild(string what) => what switch
    {
        "restart" => Game.SoftRestart(),
        "new session" => Game.SoftRestart(resetSession: true),
        "enter event" => Game.SwitchModeToUserEvent(EVENT),
        _ => Game.SwitchModeToDefault(),
    };

    /// <summary>Every moment at first, where waits differ; then fewer, since one list is like another.</summary>
    private static int Stride(int moment) => 1 + moment / 4;

    /// <summary>
    /// Interrupts whatever is running, notes the counters and the mode, and expects them unchanged
    /// after 20 more frames. It also clears the log entries, which callers may rely on.
    /// </summary>
    private void AssertNothingGoesOn()
    {
        GameManager.InterruptStart();
        var before = (Game.currentStep, Game.totalSteps, Game.gameMode);
        Entries.Clear();
        Frames(20, 1);
        Assert.Equal(before, (Game.currentStep, Game.totalSteps, Game.gameMode));
        Assert.False(GameManager.IsReady());
    }
}
