using Moonforge.Core;
using Moonforge.Engine;
using Moonforge.Engine.Input;
using Moonforge.Session;
using Moonforge.Tests.Harness;

namespace Moonforge.Tests.Session;

public sealed class SavingTests : StartedGameTest
{
    /// <summary>What the backend holds of the player's Lumen.</summary>
    private double Saved
    {
        get
        {
            var call = Services.Backend.GetUserData();
            WaitUntil(() => call.isDone);
            return UserModel.Deserialize(call.result!.Data["user"])!.resources["Points"];
        }
    }

    [Fact]
    public void A_change_is_saved_soon_and_the_rest_once_a_minute()
    {
        StartGame();
        var wasTold = false;
        User!.resources["Points"] = 100;
        SessionManager.instance.SaveUser(() => wasTold = true);
        Frames(9, 1);
        Assert.Equal(25, Saved);
        Frames(3, 1);
        Assert.True(wasTold);
        Assert.Equal(100, Saved);

        User.resources["Points"] = 200;
        Frames(62, 1);
        Assert.Equal(200, Saved);
    }

    [Fact]
    public void Minimising_the_window_saves_at_once()
    {
        StartGame();
        User!.resources["Points"] = 300;
        FrameLoop.SetPaused(true);
        Frames(5);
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
        SessionManager.instance.SaveUserImmediately();
        Frames(5);
        Services.Backend.Failure = _ => PlayFabErrorCode.ExpiredAuthToken;
        SessionManager.instance.SaveUserImmediately();
        Frames(1);
        Services.Backend.Failure = null;
        WaitUntil(() => !GameManager.IsReady());
        WaitUntil(() => GameManager.IsReady());
        Assert.Null(Dialog);
        Assert.Equal(400, User!.resources["Points"]);
    }

    [Fact]
    public void A_save_that_fails_for_good_stops_the_game_with_an_alert()
    {
        StartGame();
        Services.Backend.Failure = asked => asked == "UpdateUserData" ? PlayFabErrorCode.Unavailable : null;
        SessionManager.instance.SaveUserImmediately();
        WaitUntil(() => Dialog != null);
        Services.Backend.Failure = null;
        Player.Tap("AcceptButton");
        WaitUntil(() => GameManager.IsReady());
    }

    [Fact]
    public void A_state_that_can_t_be_read_is_kept_before_anything_takes_its_place()
    {
        StartGame();
        Write("user", """{"resources":{"Points":"a lot"}}""");
        RestartProgram();
        Assert.Equal(25, User!.resources["Points"]);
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
        RestartProgram();
        Assert.Equal(500, User!.resources["Points"]);
        Assert.True(User.flags["Met_Rulfin"]);
        RestartProgram();
        SessionManager.instance.SaveUserImmediately();
        Frames(10);
        var call = Services.Backend.GetUserData();
        WaitUntil(() => call.isDone);
        Assert.Equal(["user"], call.result!.Data.Keys);
    }

    [Fact]
    public void Who_signs_in_takes_the_guest_s_town_along()
    {
        StartGame();
        User!.resources["Points"] = 600;
        SessionManager.instance.SaveUserImmediately();
        Frames(5);
        Services.Publisher.SignIn("Nell");
        WaitUntil(() => PlayFabManager.instance.authContext == AuthContext.Pivora);
        WaitUntil(() => GameManager.IsReady());
        Assert.Equal(600, User!.resources["Points"]);

        RestartProgram();
        Assert.Equal(AuthContext.Pivora, PlayFabManager.instance.authContext);
        Assert.Equal(600, User!.resources["Points"]);
        Assert.Equal("Nell", SessionManager.instance.GetDisplayName());
        Assert.Empty(Errors);
    }

    [Fact]
    public void No_log_tells_the_device_s_id_or_a_ticket()
    {
        StartGame();
        Services.Publisher.SignIn("Nell");
        Frames(100);
        WaitUntil(() => GameManager.IsReady());
        var secrets = new[] { SessionManager.instance.GetGuid(), Services.Publisher.authToken! }.Where(secret => secret != "").ToList();
        Assert.NotEmpty(secrets);
        Assert.DoesNotContain(Entries, entry => secrets.Exists(entry.Message.Contains));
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
