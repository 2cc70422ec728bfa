using Moonforge.Core;
using Moonforge.LiveOps;
using Moonforge.Session;
using Moonforge.Tests.Harness;

namespace Moonforge.Tests.Session;

/// <summary>A guest with a town of 600 Lumen has signed in as Nell before the next start.</summary>
public sealed class LoginTests : StartedGameTest
{
    private const string MARKET = "001;lantern_event";

    private readonly string _guid;

    public LoginTests()
    {
        StartGame();
        _guid = SessionManager.instance.GetGuid();
        User!.resources["Points"] = 600;
        // The publisher's own key: signing in by its panel would already link the accounts.
        PlayerPrefsHelper.SetString("LocalPublisher_Name", "Nell");
    }

    [Theory]
    [InlineData(null)]
    [InlineData(PlayFabErrorCode.UserisNotValid)]
    public void A_new_account_at_the_publisher_takes_the_town_over(PlayFabErrorCode? refusal)
    {
        EndProgram();
        Services.Backend.Failure = asked => asked == "LoginWithPivora" ? refusal : null;
        StartGame();
        AssertOwnsTown();
        Assert.False(WasCarriedOver);
        RestartProgram();
        AssertOwnsTown();
    }

    /// <summary>The program ended before the device knew that the accounts are one.</summary>
    [Fact]
    public void A_town_that_is_the_publisher_account_s_already_isn_t_left_behind()
    {
        var link = Services.Backend.LinkPivora(Services.Publisher.userId.ToString(), Services.Publisher.authToken!);
        WaitUntil(() => link.isDone);
        RestartProgram();
        AssertOwnsTown();
    }

    [Theory]
    [InlineData(null)]
    [InlineData("UpdateUserData")]
    public void An_empty_account_at_the_publisher_is_given_the_town_as_it_was_last(string? failsAtTheEnd)
    {
        var publisher = Services.Publisher;
        User!.resources["Points"] = 500;
        Services.Backend.UpdateUserData(
            new Dictionary<string, string>
            {
                ["adminInbox"] = """{"inboxItems":[{"customName":"Gift"}]}""",
                [MARKET] = UserModel.Serialize(new UserModel { resources = { ["UpgradeToken"] = 7 } }),
            },
            null);
        Services.Backend.LoginWithPivora("", publisher.userId.ToString(), publisher.authToken!, createAccount: true);
        var back = Services.Backend.LoginWithCustomID("", _guid, createAccount: false);
        WaitUntil(() => back.isDone);
        SessionManager.instance.SaveUserImmediately();
        Frames(10);
        User!.resources["Points"] = 600;
        Services.Backend.Failure = asked => asked == failsAtTheEnd ? PlayFabErrorCode.Unavailable : null;
        EndProgram();
        Services.Backend.Failure = null;
        StartGame();
        AssertOwnsTown();
        Assert.Contains("Gift", SavedTexts["adminInbox"]);
        Assert.True(WasCarriedOver);
        RestartProgram();
        AssertOwnsTown();
        Assert.Equal(7, UserEventManager.instance.GetEventUserModel(MARKET)!.resources.GetValueOrDefault("UpgradeToken"));
    }

    [Fact]
    public void The_town_stays_within_reach_when_the_guest_can_t_log_in()
    {
        EndProgram();
        Services.Backend.Failure = asked => asked == "LoginWithCustomID" ? PlayFabErrorCode.Unavailable : null;
        BeginGame();
        WaitUntil(() => Dialog != null);
        Services.Backend.Failure = null;
        Player.Tap("AcceptButton");
        WaitUntil(() => GameManager.IsReady());
        AssertOwnsTown();
    }

    [Fact]
    public void Who_can_t_prove_the_account_is_asked_to_sign_in_again()
    {
        EndProgram();
        Services.Backend.Failure = asked => asked == "LoginWithPivora" ? PlayFabErrorCode.InvalidPublisherToken : null;
        BeginGame();
        WaitUntil(() => Dialog != null);
        Frames(30);
        Services.Backend.Failure = null;
        Player.Tap("AccountPanel/CloseButton");
        Player.Tap("AcceptButton");
        WaitUntil(() => GameManager.IsReady());
        AssertOwnsTown();
    }

    private bool WasCarriedOver => PlayerPrefsHelper.GetBool("AnonGuidDataProcessed" + _guid);

    private static void AssertOwnsTown()
    {
        Assert.Equal(AuthContext.Pivora, PlayFabManager.instance.authContext);
        Assert.Equal(600, User!.resources["Points"]);
        Assert.Equal("", SessionManager.instance.GetGuid());
        Assert.Null(Dialog);
    }
}
