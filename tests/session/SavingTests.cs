using Moonforge.Core;
using Moonforge.Engine;
using Moonforge.Engine.Assets;
using Moonforge.LiveOps;
using Moonforge.Production;
using Moonforge.Session;
using Moonforge.Tests.Harness;

namespace Moonforge.Tests.Session;

public sealed class SavingTests : StartedGameTest
{
    private static SessionManager Session => SessionManager.instance;

    /// <summary>What the backend holds of the player's Lumen.</summary>
    private double Saved => UserModel.Deserialize(SavedTexts["user"])!.resources["Points"];

    [Fact]
    public void A_change_is_saved_soon_also_when_more_follow_and_the_rest_now_and_then()
    {
        StartGame();
        Frames(5, 1);
        var wasTold = false;
        User!.resources["Points"] = 100;
        for (var change = 0; change < 12; change++)
        {
            Session.SaveUser(() => wasTold = true);
            Assert.False(wasTold);
            Frames(1, 0.1);
        }
        Assert.True(wasTold);
        Assert.Equal(100, Saved);

        User.resources["Points"] = 200;
        Frames(12, 1);
        Assert.Equal(200, Saved);
    }

    /// <summary>Whoever buys something and is cut off has both less money and the goods.</summary>
    [Fact]
    public void A_save_has_all_that_happens_in_its_frame()
    {
        StartGame();
        Session.SaveUserImmediately();
        User!.resources["Points"] = 400;
        Frames(2);
        KillProgram();
        StartGame();
        Assert.Equal(400, User!.resources["Points"]);
    }

    [Fact]
    public void A_new_session_has_what_came_after_a_save_under_way()
    {
        StartGame();
        Services.Backend.Delay = 0.5;
        Session.SaveUserImmediately();
        Frames(2);
        User!.resources["Points"] = 400;
        Session.RestartSession(forceHardRestart: false, forceDLCUpdate: false);
        WaitForRestart();
        Assert.Equal(400, User!.resources["Points"]);
    }

    [Fact]
    public void A_window_that_goes_again_at_once_leaves_the_town_to_itself()
    {
        StartGame();
        Services.Backend.Delay = 0.5;
        FrameLoop.SetPaused(true);
        Frames(60);
        FrameLoop.SetPaused(false);
        Frames(2);
        FrameLoop.SetPaused(true);
        Frames(60);
        Assert.True(IdleManager.instance.paused);
        FrameLoop.SetPaused(false);
        WaitUntil(() => !IdleManager.instance.paused);
    }

    [Fact]
    public void Minimising_the_window_saves_at_once_also_what_a_save_under_way_has_missed()
    {
        StartGame();
        Session.SaveUserImmediately();
        User!.resources["Points"] = 300;
        FrameLoop.SetPaused(true);
        Frames(10);
        Assert.Equal(300, Saved);
        FrameLoop.SetPaused(false);
        Frames(5);
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_login_that_expires_in_the_game_is_renewed_and_nothing_is_lost()
    {
        StartGame();
        User!.resources["Points"] = 400;
        Services.Backend.Failure = _ => PlayFabErrorCode.ExpiredAuthToken;
        Session.SaveUserImmediately();
        Frames(1);
        Services.Backend.Failure = null;
        WaitUntil(() => !GameManager.IsReady());
        WaitUntil(() => GameManager.IsReady());
        Assert.Null(Dialog);
        Assert.Equal(400, User!.resources["Points"]);
    }

    [Theory]
    [InlineData(PlayFabErrorCode.Unavailable, "The line is dead")]
    [InlineData(PlayFabErrorCode.DiskFull, "The disk is full")]
    public void A_save_that_fails_for_good_stops_the_game_with_an_alert_and_nothing_is_lost(PlayFabErrorCode failure, string title)
    {
        StartGame();
        User!.resources["Points"] = 400;
        Services.Backend.Failure = asked => asked == "UpdateUserData" ? failure : null;
        Session.SaveUserImmediately();
        WaitUntil(() => Dialog != null);
        Assert.Contains(title, Player.ReadTexts("DialogCanvas"), StringComparer.OrdinalIgnoreCase);
        Services.Backend.Failure = null;
        Player.Tap("AcceptButton");
        WaitUntil(() => GameManager.IsReady());
        Assert.Equal(400, User!.resources["Points"]);
    }

    [Fact]
    public void Closing_the_window_in_a_restart_loses_nothing()
    {
        StartGame();
        User!.resources["Points"] = 400;
        GameManager.instance.StartSteps(GameManager.instance.SoftRestart());
        Frames(1);
        RestartProgram();
        Assert.Equal(400, User!.resources["Points"]);
    }

    [Theory]
    [InlineData(false, 400)]
    [InlineData(true, 500)]
    public void Closing_the_window_behind_the_alert_saves_what_it_can(bool isSavedElsewhere, double expected)
    {
        StartGame();
        User!.resources["Points"] = 400;
        Services.Backend.Failure = asked => asked == "UpdateUserData" ? PlayFabErrorCode.Unavailable : null;
        Session.SaveUserImmediately();
        WaitUntil(() => Dialog != null);
        Services.Backend.Failure = null;
        if (isSavedElsewhere)
            Services.Backend.UpdateUserData(new Dictionary<string, string> { ["user"] = """{"resources":{"Points":500}}""" }, null);
        RestartProgram();
        Assert.Equal(expected, User!.resources["Points"]);
    }

    [Theory]
    [InlineData(true, false, 400)]
    [InlineData(false, false, 400)]
    [InlineData(true, true, 500)]
    public void What_can_t_be_saved_before_the_end_is_there_at_the_next_start(bool isBehindAlert, bool isSavedElsewhere, double expected)
    {
        StartGame();
        User!.resources["Points"] = 400;
        if (isSavedElsewhere)
            Services.Backend.UpdateUserData(new Dictionary<string, string> { ["user"] = """{"resources":{"Points":500}}""" }, null);
        Services.Backend.Failure = _ => PlayFabErrorCode.Unavailable;
        if (isBehindAlert)
        {
            Session.SaveUserImmediately();
            WaitUntil(() => Dialog != null);
        }
        EndProgram();
        Services.Backend.Failure = null;
        StartGame();
        Assert.Equal(expected, User!.resources["Points"]);
        Assert.Equal(expected, Saved);
        RestartProgram();
        Assert.Equal(expected, User!.resources["Points"]);
    }

    /// <summary>Also what only later saves would find unchanged: the state of an event that nobody visits again.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_was_left_unsaved_is_written_before_the_game_goes_on(bool isWriteRefusedAgain)
    {
        const string MARKET = "001;lantern_event";
        StartGame();
        UserEventManager.instance.GetEventUserModel(MARKET)!.resources["UpgradeToken"] = 7;
        Services.Backend.Failure = _ => PlayFabErrorCode.Unavailable;
        EndProgram();
        Services.Backend.Failure = asked => isWriteRefusedAgain && asked == "UpdateUserData" ? PlayFabErrorCode.Unavailable : null;
        BeginGame();
        WaitUntil(() => GameManager.IsReady() || Dialog != null);
        Services.Backend.Failure = null;
        if (isWriteRefusedAgain)
            Player.Tap("AcceptButton");
        WaitUntil(() => GameManager.IsReady());
        KillProgram();
        StartGame();
        Assert.Equal(7, UserEventManager.instance.GetEventUserModel(MARKET)!.resources["UpgradeToken"]);
    }

    [Fact]
    public void What_one_account_couldn_t_save_waits_for_it_while_another_one_plays()
    {
        StartGame();
        Services.Publisher.SignIn("Nell");
        WaitUntil(() => PlayFabManager.instance.authContext == AuthContext.Pivora);
        User!.resources["Points"] = 800;
        Services.Backend.Failure = _ => PlayFabErrorCode.Unavailable;
        EndProgram();
        Services.Backend.Failure = null;
        Services.Publisher.SignIn(null);
        StartGame();
        Assert.Equal(FirstPoints, User!.resources["Points"]);
        Services.Publisher.SignIn("Nell");
        WaitForRestart();
        Assert.Equal(800, User!.resources["Points"]);
    }

    [Fact]
    public void A_login_that_expires_as_the_player_signs_out_takes_nothing_along()
    {
        StartGame();
        Services.Publisher.SignIn("Nell");
        WaitUntil(() => PlayFabManager.instance.authContext == AuthContext.Pivora);
        User!.resources["Points"] = 800;
        Services.Backend.Failure = _ => PlayFabErrorCode.ExpiredAuthToken;
        Services.Publisher.SignIn(null);
        Session.RestartSession(forceHardRestart: false, forceDLCUpdate: false);
        Services.Backend.Failure = null;
        WaitForRestart();
        Assert.Equal(FirstPoints, User!.resources["Points"]);
        Services.Publisher.SignIn("Nell");
        WaitForRestart();
        Assert.Equal(800, User!.resources["Points"]);
    }

    /// <summary>It is still trying when the program ends, or it fails before that.</summary>
    [Theory]
    [InlineData(PlayFabErrorCode.Unavailable)]
    [InlineData(PlayFabErrorCode.Unknown)]
    public void A_save_under_way_at_the_end_doesn_t_take_the_place_of_what_came_after_it(PlayFabErrorCode failure)
    {
        StartGame();
        Services.Backend.Delay = 3;
        Services.Backend.Failure = _ => failure;
        User!.resources["Points"] = 100;
        Session.SaveUserImmediately();
        Frames(2);
        User.resources["Points"] = 200;
        EndProgram();
        StartGame();
        Assert.Equal(200, User!.resources["Points"]);
    }

    [Fact]
    public void What_was_saved_elsewhere_meanwhile_counts_more_than_what_couldn_t_be_saved_here()
    {
        StartGame();
        User!.resources["Points"] = 400;
        Services.Backend.UpdateUserData(new Dictionary<string, string> { ["user"] = """{"resources":{"Points":500}}""" }, null);
        Session.RestartSession(forceHardRestart: false, forceDLCUpdate: false);
        WaitForRestart();
        Assert.Equal(500, User!.resources["Points"]);
    }

    [Fact]
    public void Saves_asked_for_at_once_come_one_after_another()
    {
        StartGame();
        var told = new List<string>();
        Services.Backend.Delay = 0.5;
        User!.resources["Points"] = 1;
        Session.SaveUserImmediately(() => told.Add("first"));
        User.resources["Points"] = 2;
        Session.SaveUserImmediately(() => told.Add("queued"));
        Session.SaveUserImmediately(() => told.Add("forced"), forceSave: true);
        Session.SaveUserImmediately(() => told.Add("forced too"), forceSave: true);
        Frames(60);
        Assert.Equal(["first"], told);
        User.resources["Points"] = 3;
        WaitUntil(() => told.Count == 4);
        Assert.Equal(["first", "forced", "forced too", "queued"], told);
        Assert.Equal(3, Saved);
        Assert.Empty(Errors);
    }

    [Fact]
    public void The_states_of_events_and_the_inbox_are_saved_along_within_ten_keys()
    {
        StartGame();
        Write("adminInbox", """{"inboxItems":[{"customName":"Gift"}]}""");
        RestartProgram();
        var events = UserEventManager.instance;
        for (var i = 0; i < 12; i++)
            events.SetEventUserModel($"event{i:00}", new UserModel { counters = { ["visits"] = i } });
        events.eventNamesToPrune.Add("event99");
        InboxManager.instance.isAdminInboxDirty = true;

        Services.Backend.Failure = asked => asked == "UpdateUserData" ? PlayFabErrorCode.Unavailable : null;
        Session.SaveUserImmediately();
        Frames();
        Assert.False(InboxManager.instance.isAdminInboxDirty);
        Services.Backend.Failure = null;
        WaitUntil(() => !Session.savingUser);
        Assert.Equal(["adminInbox", "event00", "event01", "event02", "event03", "event04", "event05", "event06", "event07", "user"], SavedTexts.Keys.Order());
        Assert.Contains("Gift", SavedTexts["adminInbox"]);

        events.GetEventUserModel("event00")!.counters["visits"] = 100;
        Session.SaveUserImmediately();
        WaitUntil(() => !Session.savingUser);
        Assert.Equal(14, SavedTexts.Count);
        Assert.Equal(100, UserModel.Deserialize(SavedTexts["event00"])!.counters["visits"]);
        Assert.Empty(events.GetChangedEventStates());

        // A new login brings what the makers have written meanwhile.
        Services.Backend.UpdateUserData(new Dictionary<string, string> { ["adminInbox"] = """{"inboxItems":[{"customName":"Thanks"}]}""" }, null);
        Session.RestartSession(forceHardRestart: false, forceDLCUpdate: false);
        WaitForRestart();
        Assert.Contains("Thanks", InboxManager.instance.SerializeAdminInbox());
        Assert.Empty(Errors);
    }

    [Fact]
    public void Events_that_are_over_are_taken_away_as_far_as_one_write_goes()
    {
        StartGame();
        var events = UserEventManager.instance;
        for (var i = 0; i < 12; i++)
            events.SetEventUserModel($"event{i:00}", new UserModel());
        for (var i = 0; i < 2; i++)
        {
            Session.SaveUserImmediately();
            WaitUntil(() => !Session.savingUser);
        }
        events.eventNamesToPrune.AddRange(Enumerable.Range(0, 12).Select(i => $"event{i:00}"));
        Session.SaveUserImmediately();
        WaitUntil(() => !Session.savingUser);
        Assert.Equal(["event09", "event10", "event11", "user"], SavedTexts.Keys.Order());
        Assert.Empty(events.eventNamesToPrune);
    }

    [Fact]
    public void A_state_that_can_t_be_read_is_kept_before_anything_takes_its_place()
    {
        StartGame();
        Write("user", """{"resources":{"Points":"a lot"}}""");
        RestartProgram();
        Assert.Equal(FirstPoints, User!.resources["Points"]);
        Assert.Contains(Errors, error => error.Contains("user_unreadable_"));
        var place = Errors.First(error => error.Contains("user_unreadable_")).Split(' ')[^1].TrimEnd('.');
        Assert.Contains("a lot", PlayerPrefsHelper.GetString(place));
    }

    [Fact]
    public void A_state_in_its_old_form_is_read_and_moved()
    {
        StartGame();
        Write("user", null);
        Write("resources", """{"Points":500}""");
        Write("flags", """{"Met_Rulfin":true}""");
        Write("prestigeModel", "null");
        RestartProgram();
        Assert.Equal(500, User!.resources["Points"]);
        Assert.True(User.flags["Met_Rulfin"]);
        Assert.Equal(1, User.prestigeModel.prestigeLevel);
        RestartProgram();
        Session.SaveUserImmediately();
        Frames(10);
        Assert.Equal(["user"], SavedTexts.Keys);
    }

    [Fact]
    public void Who_signs_in_takes_the_guest_s_town_along()
    {
        StartGame();
        User!.resources["Points"] = 600;
        Session.SaveUserImmediately();
        Frames(5);
        Services.Publisher.SignIn("Nell");
        WaitUntil(() => PlayFabManager.instance.authContext == AuthContext.Pivora);
        WaitUntil(() => GameManager.IsReady());
        Assert.Equal(600, User!.resources["Points"]);

        RestartProgram();
        Assert.Equal(AuthContext.Pivora, PlayFabManager.instance.authContext);
        Assert.Equal(600, User!.resources["Points"]);
        Assert.Equal("Nell", Session.GetDisplayName());
        Assert.Empty(Errors);
    }

    [Fact]
    public void No_log_tells_the_device_s_id_or_a_ticket()
    {
        StartGame();
        var guid = Session.GetGuid();
        Services.Publisher.SignIn("Nell");
        Frames(100);
        WaitUntil(() => GameManager.IsReady());
        string[] secrets = [guid, Services.Publisher.authToken!];
        Assert.DoesNotContain("", secrets);
        Assert.DoesNotContain(Entries, entry => secrets.Any(entry.Message.Contains));

        using var file = new StreamReader(new FileStream(UserFolder.PathOf("services.log"), FileMode.Open, FileAccess.Read, FileShare.ReadWrite));
        var told = file.ReadToEnd();
        Assert.Contains("event", told);
        Assert.DoesNotContain(secrets, told.Contains);
    }

    private void Write(string key, string? value)
    {
        var call = value == null
            ? Services.Backend.UpdateUserData(null, [key])
            : Services.Backend.UpdateUserData(new Dictionary<string, string> { [key] = value }, null);
        WaitUntil(() => call.isDone);
        // The end of the program must not save over it.
        UserManager.instance.SetUser(null);
    }
}
