/*
 * Runs whole program starts against a backend that the test controls through Services.Backend:
 * Failure decides per request whether it errs, Delay how long an answer takes, and SetTitleData
 * what the backend says of the game. Tests that expect a playable game call StartGame and look at
 * the state straight after it. Those that expect an alert call BeginGame, wait for Dialog, and
 * read or tap it through Player. What a start has stored is checked by RestartProgram, after which
 * User and the managers are asked again.
 */
using Halvix;
using Moonforge.Core;
using Moonforge.Engine.Time;
using Moonforge.LiveOps;
using Moonforge.Session;
using Moonforge.Tests.Harness;
using Moonforge.Views;

namespace Moonforge.Tests.Session;

/// <summary>The program starts: with a backend that answers, is slow, fails, or isn't there.</summary>
public sealed class SessionStartTests : StartedGameTest
{
    [Fact]
    public void A_new_player_gets_a_state_that_the_next_start_finds()
    {
        StartGame();
        Assert.Empty(Errors);
        Assert.Equal(SessionManager.LoadContext.NewUser, SessionManager.instance.loadContext);
        Assert.True(ViewManager.instance.initialized);

        // The test asks for no save itself, so 1234 only comes back if the state is written by the
        // time the program restarts.
        User!.resources["Points"] = 1234;
        RestartProgram();
        Assert.Empty(Errors);
        Assert.Equal(SessionManager.LoadContext.PlayFab, SessionManager.instance.loadContext);
        Assert.Equal(1234, User!.resources["Points"]);
    }

    [Fact]
    public void A_slow_backend_is_waited_for()
    {
        // The bound below is three delays of 4, so a start that didn't sit out several answers one
        // after another would fall short of it.
        Services.Backend.Delay = 4;
        StartGame();
        Assert.Empty(Errors);
        Assert.True(Clock.RealTime > 12);
    }

    [Theory]
    [InlineData("LoginWithCustomID")]
    [InlineData("ExecuteCloudScript")]
    [InlineData("UpdateUserData")]
    public void A_failing_backend_ends_in_an_alert_whose_button_tries_again(string operation)
    {
        // Returning null lets a request through. Only one operation fails per case, so each of
        // these steps of the start has to lead to the alert by itself.
        Services.Backend.Failure = asked => asked == operation ? PlayFabErrorCode.Unavailable : null;
        BeginGame();
        WaitUntil(() => Dialog != null);
        // The extra frames give the start a chance to carry on behind the alert, which it must not
        // do.
        Frames(100);
        Assert.False(GameManager.IsReady());
        Assert.Contains("The line is dead", Player.ReadTexts("DialogCanvas"), StringComparer.OrdinalIgnoreCase);

        // The failure has to be lifted before the tap, because the button sends the requests
        // again.
        Services.Backend.Failure = null;
        Player.Tap("AcceptButton");
        WaitUntil(() => GameManager.IsReady());
        Assert.NotNull(User);
    }

    [Fact]
    public void A_login_that_expires_again_and_again_doesn_t_restart_for_ever()
    {
        // The failure is never lifted. A game that answered each expired token by just starting
        // over would never show the dialog awaited here.
        Services.Backend.Failure = asked => asked == "LoginWithCustomID" ? PlayFabErrorCode.ExpiredAuthToken : null;
        BeginGame();
        WaitUntil(() => Dialog != null);
        Assert.False(GameManager.IsReady());
    }

    [Fact]
    public void Without_a_backend_the_state_stays_on_the_device()
    {
        // This flag is static and would leak into later tests, hence the finally block that puts
        // it back.
        PlatformUtil.isEditor = true;
        try
        {
            StartGame();
            User!.resources["Points"] = 77;
            var events = UserEventManager.instance;
            events.SetEventUserModel("Festival", new UserModel());
            // OldFestival is written straight to the device and then listed for pruning, while
            // Festival is only handed to the manager. The restart must store the second and remove
            // the first.
            SessionManager.instance.SetLocalStorageUser("{}", "OldFestival");
            events.eventNamesToPrune.Add("OldFestival");
            RestartProgram();
            Assert.NotNull(SessionManager.instance.GetLocalStorageUser("Festival"));
            Assert.Null(SessionManager.instance.GetLocalStorageUser("OldFestival"));
            Assert.Equal(SessionManager.LoadContext.LocalStorage, SessionManager.instance.loadContext);
            Assert.Equal(77, User!.resources["Points"]);
        }
        finally
        {
            PlatformUtil.isEditor = false;
        }
    }

    [Theory]
    [InlineData("AppDown", "true", "Back soon")]
    [InlineData("ClientVersion", """{"Android":{"version":"99.0","url":"https://example.org"}}""", "A new version")]
    public void What_the_backend_says_of_the_game_stops_it(string key, string value, string title)
    {
        Services.Backend.SetTitleData(key, value);
        BeginGame();
        WaitUntil(() => Dialog != null);
        Frames(100);
        Assert.False(GameManager.IsReady());
        Assert.Contains(title, Player.ReadTexts("DialogCanvas"), StringComparer.OrdinalIgnoreCase);
    }

    /// <summary>
    /// The save goes through, fails, or takes 10 to be answered. Only the failing case may lose the
    /// 600 points.
    /// </summary>
    [Theory]
    [InlineData(null, 0)]
    [InlineData(PlayFabErrorCode.Unknown, 0)]
    [InlineData(null, 10)]
    public void Who_is_stopped_by_the_backend_has_time_to_save_and_one_alert(PlayFabErrorCode? failure, double delay)
    {
        StartGame();
        Services.Backend.SetTitleData("AppDown", "True");
        User!.resources["Points"] = 600;
        // The callback also sets the delay for the request being asked about, so that only saves
        // are slow. This needs the backend to ask for the failure before it applies the delay.
        Services.Backend.Failure = asked =>
        {
            var isSave = asked == "UpdateUserData";
            Services.Backend.Delay = isSave ? delay : 0;
            return isSave ? failure : null;
        };
        SessionManager.instance.StartSteps(SessionManager.instance.RefreshTitleData(sendRequest: true));
        // The limit of 7 lies below the slow save's 10, so the alert can't hang on that save's
        // answer. The 400 frames of 0.1 afterwards make 40, enough for it to arrive.
        WaitUntil(() => Dialog != null, seconds: 7);
        Frames(400, 0.1);
        Assert.Contains("Back soon", Player.ReadTexts("DialogCanvas"), StringComparer.OrdinalIgnoreCase);
        Assert.Equal(failure == null, UserModel.Deserialize(SavedTexts["user"])!.resources["Points"] == 600);
    }

    [Fact]
    public void The_game_can_be_switched_off_while_it_is_played()
    {
        StartGame();
        Services.Backend.SetTitleData("AppDown", "True");
        // No refresh is requested here; the game has to notice the new title data on its own,
        // hence the long limit.
        WaitUntil(() => Dialog != null, seconds: 700);
        Player.Tap("AcceptButton");
        // The first tap tries again while the game is still switched off, so the alert must go and
        // come back. Without waiting for it to go, the next wait would be met by the old dialog.
        WaitUntil(() => Dialog == null);
        WaitUntil(() => Dialog != null);
        Services.Backend.SetTitleData("AppDown", null);
        Player.Tap("AcceptButton");
        WaitUntil(() => GameManager.IsReady());
        Assert.Empty(Errors);
    }
}
