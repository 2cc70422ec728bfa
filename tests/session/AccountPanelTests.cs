using Moonforge.Engine.Input;
using Moonforge.Platform;
using Moonforge.Session;
using Moonforge.Tests.Harness;
using Moonforge.Views;

namespace Moonforge.Tests.Session;

public sealed class AccountPanelTests : StartedGameTest
{
    [Fact]
    public void A_guest_signs_in_with_the_town_comes_back_signs_out_and_is_asked()
    {
        StartGame();
        User!.resources["Points"] = 600;
        DialogHelper.DisplayProgressionLeaderboardDialog();
        WaitUntil(() => Player.FindOrNull("QiroSignInfoButton") != null);
        Tap("QiroSignInfoButton");
        Tap("DialogCanvas/AcceptButton");
        Player.Type(" Nell ");
        Player.Type(Key.Enter);
        Assert.Equal(["YOUR ACCOUNT", "Your town is kept under this name.", "Nell"], Player.ReadTexts("AccountPanel"));
        WaitUntil(() => PlayFabManager.instance.authContext == AuthContext.Pivora);
        Assert.False(IsOpen);
        WaitUntil(() => Player.ReadTexts("DialogCanvas").Contains("Nell"));
        Assert.Null(Player.FindOrNull("QiroSignInfoButton"));

        RestartProgram();
        Assert.Equal("Nell", PivoraManager.instance.username);
        Assert.Equal(600, User!.resources["Points"]);
        PivoraManager.instance.ShowRegistrationBox();
        Frames(30);
        Assert.Equal(["YOUR ACCOUNT", "Your town is kept under this name.", "Nell", "Sign out"], Player.ReadTexts("AccountPanel"));

        Tap("SignOutButton");
        Tap("StayButton");
        Tap("SignOutButton");
        Assert.False(PivoraManager.instance.isGuest);
        Tap("LeaveButton");
        WaitForRestart();
        Assert.Equal(FirstPoints, User!.resources["Points"]);
        WaitUntil(() => Dialog != null);
        Tap("DialogCanvas/AcceptButton");
        Player.Type("nell");
        Tap("SignInButton");
        WaitForRestart();
        Assert.Equal(600, User!.resources["Points"]);
        Assert.Empty(Errors);
    }

    [Fact]
    public void Escape_leaves_the_name_and_the_panel_at_once()
    {
        StartGame();
        var closed = 0;
        PivoraManager.PanelClosedListeners += Count;
        DialogHelper.DisplayAlertDialog("Below", "");
        PivoraManager.instance.ShowRegistrationBox();
        PivoraManager.instance.ShowRegistrationBox();
        Frames(30);
        Player.Type(Key.Escape);
        Assert.False(IsOpen);
        Frames(30);
        Assert.NotNull(Dialog);

        PivoraManager.instance.ShowRegistrationBox();
        Frames(30);
        Tap("AccountPanel/CloseButton");
        Assert.False(IsOpen);
        Assert.Equal(2, closed);
        Assert.True(PivoraManager.instance.isGuest);
        PivoraManager.PanelClosedListeners -= Count;

        void Count() => closed++;
    }

    [Theory]
    [InlineData("Jo ", false)]
    [InlineData(" Zoë", true)]
    [InlineData("Old Moth Tamsin, 2nd", true)]
    [InlineData("Old Moth Tamsin, 3rd.", false)]
    [InlineData("Ne\nll", false)]
    [InlineData("", false)]
    public void An_account_has_a_readable_name(string name, bool isTaken)
    {
        Services.Publisher.SignIn(name);
        Assert.Equal(isTaken ? name.Trim() : null, Services.Publisher.userName);
    }

    private static bool IsOpen => Player.FindOrNull("AccountPanel/Panel") != null;

    private void Tap(string name)
    {
        Frames(30);
        Player.Tap(name);
    }
}
