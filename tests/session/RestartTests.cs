using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Engine.Scene;
using Moonforge.Session;
using Moonforge.Tests.Harness;
using Moonforge.Views;

namespace Moonforge.Tests.Session;

/// <summary>The session ends and begins again while the game is played; what the player has survives it.</summary>
public sealed class RestartTests : StartedGameTest
{
    private const string EVENT = "Festival";

    private static SessionManager Session => SessionManager.instance;

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_new_language_comes_with_everything_that_was_earned(bool isLoginExpired)
    {
        StartGame();
        User!.resources["Points"] = 700;
        if (isLoginExpired)
            Services.Backend.Failure = asked => asked == "UpdateUserData" ? PlayFabErrorCode.ExpiredAuthToken : null;
        PlayerPrefsHelper.SetString("Language", "German", saveImmediately: true);
        Session.SaveAndRestartSession(forceDLCUpdate: false);
        WaitUntil(() => !GameManager.IsReady());
        Services.Backend.Failure = null;
        WaitUntil(() => GameManager.IsReady());
        Assert.Equal(700, User!.resources["Points"]);
        Assert.Equal("Abbrechen", LocalizationManager.instance.GetText("Cancel"));
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_signs_out_and_in_again_finds_the_own_town(bool playsOnBefore)
    {
        StartGame();
        Services.Publisher.SignIn("Nell");
        WaitUntil(() => PlayFabManager.instance.authContext == AuthContext.Pivora);
        if (playsOnBefore)
            RestartProgram();
        User!.resources["Points"] = 800;

        Services.Publisher.SignIn(null);
        WaitForRestart();
        Assert.Equal(AuthContext.CustomId, PlayFabManager.instance.authContext);
        Assert.Equal(FirstPoints, User!.resources["Points"]);
        WaitUntil(() => Dialog != null);
        Assert.Contains("Signed out", Player.ReadTexts("DialogCanvas"), StringComparer.OrdinalIgnoreCase);
        ViewManager.instance.CloseAllDialogs();
        WaitUntil(() => !Session.WasUserLoggedOutOfQiro());
        User.resources["Points"] = 1;

        // The guest's account can't become Nell's: she has one.
        Services.Publisher.SignIn("Nell");
        WaitForRestart();
        Assert.Equal(AuthContext.Pivora, PlayFabManager.instance.authContext);
        Assert.Equal(800, User!.resources["Points"]);
        WaitUntil(() => Dialog != null);
        Assert.Contains("Two towns", Player.ReadTexts("DialogCanvas"), StringComparer.OrdinalIgnoreCase);
        RestartProgram();
        Assert.Null(Dialog);

        // The guest's town has waited, and goes along with a new name.
        Services.Publisher.SignIn(null);
        WaitForRestart();
        Assert.Equal(1, User!.resources["Points"]);
        Services.Publisher.SignIn("Bram");
        WaitUntil(() => PlayFabManager.instance.authContext == AuthContext.Pivora);
        RestartProgram();
        Assert.Equal("Bram", Session.GetDisplayName());
        Assert.Equal(1, User!.resources["Points"]);
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData(null, AuthContext.CustomId)]
    [InlineData("Bram", AuthContext.Pivora)]
    public void Whoever_is_signed_in_last_plays_also_when_the_first_account_was_still_being_linked(string? last, AuthContext context)
    {
        StartGame();
        User!.resources["Points"] = 800;
        Services.Backend.Delay = 1;
        Services.Publisher.SignIn("Nell");
        Frames(2);
        Services.Publisher.SignIn(last);
        WaitForRestart();
        Assert.Equal(context, PlayFabManager.instance.authContext);
        Assert.Equal(FirstPoints, User!.resources["Points"]);

        Services.Publisher.SignIn("Nell");
        WaitForRestart();
        Assert.Equal(800, User!.resources["Points"]);
    }

    /// <summary>The device's account is logged in, and Nell's is next.</summary>
    [Fact]
    public void Whoever_leaves_while_signing_in_doesn_t_take_a_town_into_another_account()
    {
        StartGame();
        Services.Publisher.SignIn("Nell");
        WaitUntil(() => PlayFabManager.instance.authContext == AuthContext.Pivora);
        User!.resources["Points"] = 800;
        Services.Publisher.SignIn(null);
        WaitForRestart();
        // Or Nell's town would count as the newer one.
        for (var save = 0; save < 20; save++)
            Services.Backend.UpdateUserData(null, null);

        Services.Publisher.SignIn("Nell");
        WaitUntil(() => PlayFabManager.instance.playFabId == null);
        WaitUntil(() => PlayFabManager.instance.playFabId != null);
        RestartProgram();
        Assert.Equal(800, User!.resources["Points"]);
    }

    [Fact]
    public void What_could_not_be_saved_outlasts_a_start_that_is_cut_short()
    {
        StartGame();
        User!.resources["Points"] = 700;
        Services.Backend.Failure = RefuseSaves;
        EndProgram();

        Services.Backend.Failure = RefuseSaves;
        Services.Backend.Delay = 0.1;
        BeginGame();
        WaitUntil(() => PlayFabManager.instance.IsClientLoggedIn());
        // The start has begun to write what was kept.
        Frames(8);
        EndProgram();
        StartGame();
        Assert.Equal(700, User!.resources["Points"]);

        static PlayFabErrorCode? RefuseSaves(string asked) => asked == "UpdateUserData" ? PlayFabErrorCode.Unavailable : null;
    }

    [Fact]
    public void A_link_that_is_refused_again_and_again_doesn_t_restart_for_ever()
    {
        StartGame();
        Services.Backend.Failure = asked => asked switch
        {
            "LoginWithPivora" => PlayFabErrorCode.UserisNotValid,
            "LinkPivora" => PlayFabErrorCode.LinkedAccountAlreadyClaimed,
            _ => null,
        };
        Services.Publisher.SignIn("Nell");
        WaitUntil(() => Dialog != null);
        Frames(100);
        Assert.False(GameManager.IsReady());
        Assert.Contains("The line is dead", Player.ReadTexts("DialogCanvas"), StringComparer.OrdinalIgnoreCase);
    }

    [Fact]
    public void A_login_that_expires_at_once_doesn_t_restart_for_ever()
    {
        Services.Backend.Failure = asked => asked == "ExecuteCloudScript" ? PlayFabErrorCode.ExpiredAuthToken : null;
        BeginGame();
        WaitUntil(() => Dialog != null);
        Assert.False(GameManager.IsReady());
    }

    [Fact]
    public void While_the_player_logs_in_again_nobody_looks_for_offers_or_news()
    {
        Services.Backend.SetTitleData("NewsPayload", null);
        StartGame();
        Services.Backend.Delay = 2;
        Session.RestartSession(forceHardRestart: false, forceDLCUpdate: false);
        WaitForRestart();
        Assert.DoesNotContain("Failed to get PrestigeModel; user is not set", Complaints);
    }

    /// <summary>A prestige takes the view down, saves, and restarts the game from the save's success.</summary>
    [Fact]
    public void A_login_that_expires_while_the_game_restarts_is_renewed()
    {
        StartGame();
        var game = GameManager.instance;
        game.StartSteps(game.PreRestart());
        Frames(5);
        Services.Backend.Failure = _ => PlayFabErrorCode.ExpiredAuthToken;
        Session.SaveUserImmediately(() => game.StartSteps(game.SoftRestart()), forceSave: true);
        Services.Backend.Failure = null;
        WaitUntil(() => GameManager.IsReady());
        Assert.True(Session.initialized);
        Assert.NotNull(User);
        Assert.Null(Dialog);
    }

    [Fact]
    public void A_save_that_a_restart_cuts_off_doesn_t_count_as_done()
    {
        StartGame();
        var wasTold = false;
        Services.Backend.Delay = 1;
        Session.SaveUserImmediately(() => wasTold = true);
        Session.SaveUser(() => wasTold = true);
        Frames();
        Session.RestartSession(forceHardRestart: false, forceDLCUpdate: false);
        Services.Backend.Delay = 0;
        WaitForRestart();
        Session.SaveUser();
        Frames(15, 1);
        Assert.False(wasTold);
        Assert.False(Session.savingUser);
    }

    [Fact]
    public void A_reset_player_begins_anew_even_in_the_middle_of_a_save()
    {
        StartGame();
        User!.resources["Points"] = 900;
        Services.Backend.Delay = 1;
        Session.SaveUserImmediately();
        Session.ResetUser();
        WaitForRestart();
        Assert.Equal(FirstPoints, User!.resources["Points"]);
        RestartProgram();
        Assert.Equal(FirstPoints, User!.resources["Points"]);
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_developer_s_copy_takes_the_state_s_place_for_good()
    {
        StartGame();
        EnvironmentManager.instance.config!["DevelopmentMode"] = true;
        User!.resources["Points"] = 1000;
        UserManager.instance.SetCachedUserData();
        User.resources["Points"] = 5;
        UserManager.instance.LoadCachedUserData();
        WaitForRestart();
        Assert.Equal(1000, User!.resources["Points"]);
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_tap_beside_an_alert_doesn_t_take_it_away()
    {
        Services.Backend.Failure = _ => PlayFabErrorCode.Unknown;
        BeginGame();
        WaitUntil(() => Dialog != null);
        Frames(30);
        Dialog!.OnBackgroundPanelClick();
        Frames(60);
        Assert.NotNull(Dialog);
    }

    [Fact]
    public void Each_mode_is_left_with_its_state_saved()
    {
        StartGame();
        TestEvents.Open(EVENT);
        var game = GameManager.instance;
        Services.Backend.Delay = 0.5;
        Session.SaveUserImmediately();
        User!.resources["Points"] = 11;
        game.StartSteps(game.SwitchModeToUserEvent(EVENT));
        WaitForRestart();
        Assert.Equal(GameMode.UserEvent, game.gameMode);
        Assert.Equal(11, UserModel.Deserialize(SavedTexts["user"])!.resources["Points"]);

        // The event has no settings of its own, so those of the main game go on.
        Assert.Equal(1, Session.GetQueueSavePeriod());
        User!.resources["Points"] = 22;
        game.StartSteps(game.SwitchModeToDefault());
        WaitForRestart();
        Assert.Equal(GameMode.Default, game.gameMode);
        Assert.Equal(22, UserModel.Deserialize(SavedTexts[EVENT])!.resources["Points"]);
        Assert.Equal(11, User!.resources["Points"]);
    }

    [Fact]
    public void A_restart_on_the_way_into_an_event_doesn_t_end_the_way_early()
    {
        StartGame();
        TestEvents.Open(EVENT);
        var game = GameManager.instance;
        game.StartSteps(game.SwitchModeToUserEvent(EVENT));
        game.StartSteps(game.SoftRestart());
        WaitUntil(() => GameManager.IsReady());
        Assert.False(game.switchingMode);
        Assert.Equal(GameMode.UserEvent, game.gameMode);
    }

    [Fact]
    public void A_login_that_expires_on_the_way_into_an_event_leads_back_to_the_main_game()
    {
        StartGame();
        TestEvents.Open(EVENT);
        var game = GameManager.instance;
        Services.Backend.Failure = asked => asked == "UpdateUserData" ? PlayFabErrorCode.ExpiredAuthToken : null;
        game.StartSteps(game.SwitchModeToUserEvent(EVENT));
        WaitUntil(() => !game.Exists());
        Services.Backend.Failure = null;
        WaitUntil(() => GameManager.IsReady());
        Assert.Equal(GameMode.Default, GameManager.instance.gameMode);
        Assert.Null(Dialog);
    }
}
