/*
 * Plays the leaderboard against the local backend: scores going out, places coming back, and the
 * dialog that lists them. The constructor starts a game and moves the player to crater 12, where
 * tokens are sent. Earn adds tokens and returns only when a new entry has come back, so positions
 * may be read right after it. Tests set Services.Backend.Failure to RefuseScripts to make the
 * leaderboard's requests fail, and to null to let them through again.
 */
using Moonforge.Economy;
using Moonforge.Session;
using Moonforge.Tests.Harness;
using Moonforge.Trophies;
using Moonforge.Tutorials;
using Moonforge.Views;

namespace Moonforge.Tests.Trophies;

/// <summary>The leaderboard of the last crater, with the neighbours that the local backend has.</summary>
public sealed class LeaderboardTests : StartedGameTest
{
    private const string LAURELS = "Laurels";

    public LeaderboardTests()
    {
        StartGame();
        User!.prestigeModel.prestigeLevel = 12;
    }

    private static LeaderboardManager Client => LeaderboardManager.instance;

    private static ProgressionLeaderboardManager Leaderboard => ProgressionLeaderboardManager.instance;

    private static ProgressionLeaderboardDialog OpenDialog => (ProgressionLeaderboardDialog)Dialog!;

    [Fact]
    public void Neighbours_go_on_collecting_while_the_player_rests()
    {
        Earn(1);
        var first = Leaderboard.GetCurrentPosition();
        Assert.InRange(first, 40, 61);
        Earn(9);
        Assert.Equal(10, Leaderboard.GetCurrentScore());
        Assert.Equal(first, Leaderboard.GetLastPosition());
        var second = Leaderboard.GetCurrentPosition();
        Assert.InRange(second, 2, first - 1);

        // One frame of twenty days lets the neighbours collect. The place read before is kept
        // until it is asked for, so the request has to follow.
        Frames(1, 20 * 86400);
        Leaderboard.GetLeaderboardPosition(0);
        WaitUntil(() => !Leaderboard.isWaitingForLatestPosition);
        // The list has 61 places at most, and the player must have fallen behind the place held
        // before the rest.
        Assert.InRange(Leaderboard.GetCurrentPosition(), second + 1, 61);
    }

    [Fact]
    public void Before_the_last_crater_nothing_is_sent()
    {
        // One crater below what the constructor sets; six seconds of frames then give a score time
        // to go out, if one were sent.
        User!.prestigeModel.prestigeLevel = 11;
        ResourceManager.instance.ModifyResourceAmount("LeaderboardToken", 5);
        Frames(60, 0.1);
        Assert.Null(Client.GetLeaderboardModel(LAURELS));
    }

    /// <summary>The service's own leaderboards count no further; those that scripts keep do.</summary>
    [Theory]
    [InlineData(true, 300)]
    [InlineData(false, 214)]
    public void Many_tokens_need_a_leaderboard_of_scripts(bool isShort, int score)
    {
        // Must be set before Earn, because the score is sent while Earn waits.
        Client.config!.useShortLeaderboard = isShort;
        Earn(300);
        // The score can carry a fraction besides the tokens, so only whole tokens are compared.
        Assert.Equal(score, Math.Floor(Leaderboard.GetCurrentScore()));
    }

    [Fact]
    public void A_place_that_could_not_be_read_is_asked_for_again()
    {
        Services.Backend.Failure = RefuseScripts;
        Leaderboard.GetLeaderboardPosition(0);
        Frames(30);
        // After a failed request the flag stays up; the second call below must go out all the
        // same, not be held back as if one were still running.
        Assert.True(Leaderboard.isWaitingForLatestPosition);

        Services.Backend.Failure = null;
        Leaderboard.GetLeaderboardPosition(0);
        WaitUntil(() => !Leaderboard.isWaitingForLatestPosition);
        Assert.NotNull(Leaderboard.GetCurrentLeaderboardEntry());
    }

    [Fact]
    public void A_score_that_failed_goes_out_with_the_next()
    {
        var sent = new List<string>();
        // The event is static and outlives the test, so the handler is taken off again below. Both
        // method references have the same target and method, which makes the removal match.
        LeaderboardManager.updateLeaderboardsSuccessEvent += sent.AddRange;
        Services.Backend.Failure = RefuseScripts;
        Client.UpdateLeaderboard("First", 1);
        Frames(60, 0.1);
        Services.Backend.Failure = null;
        Client.UpdateLeaderboard("Second", 1);
        // Two updates of one leaderboard in a row go out as one, so its name is expected once,
        // behind the one that failed.
        Client.UpdateLeaderboard("Second", 2);
        WaitUntil(() => sent.Count > 0);
        LeaderboardManager.updateLeaderboardsSuccessEvent -= sent.AddRange;
        Assert.Equal(["First", "Second"], sent);
    }

    [Fact]
    public void A_clock_that_is_set_back_holds_nothing_up()
    {
        Earn(1);
        // The second Earn has to come back although the clock now stands a day before the first
        // score was sent.
        Time.UtcNow -= TimeSpan.FromDays(1);
        Earn(1);
        Assert.Equal(2, Leaderboard.GetCurrentScore());
    }

    /// <summary>From the top down, then a gap, then the places around the player.</summary>
    [Fact]
    public void The_list_opens_with_the_players_own_row_in_view()
    {
        Earn(1);
        Client.SetUseShortLeaderboardOverride(LAURELS, false);
        var own = Leaderboard.GetCurrentPosition();
        Assert.InRange(own, 57, 61);
        DialogHelper.DisplayProgressionLeaderboardDialog();
        WaitUntil(() => !OpenDialog.areSelectableComponentsDisabled);
        Frames(30);

        // The top fifty, a 0 for the gap, then five places on each side of the player, cut off at
        // 61. With own = 60 the count is min(11, 7) = 7, which gives 55 to 61; with own = 57 it is
        // 10, from 52 on.
        IEnumerable<int> expected = [.. Enumerable.Range(1, 50), 0, .. Enumerable.Range(own - 5, Math.Min(11, 61 - own + 6))];
        Assert.Equal(expected, OpenDialog.GetCells()!.Select(cell => cell.data!.position));
        var row = OpenDialog.GetCell(PlayFabManager.instance.playFabId)!;
        var view = OpenDialog.scrollRect!.Viewport!;
        // The row's position is turned into the viewport's own coordinates, so this holds only if
        // the list was scrolled to it.
        Assert.True(view.LocalRect.Contains(view.ToLocal(row.Object.Position)));

        // A guest is told there how to get a name.
        Player.Tap("QiroSignInfoButton");
        Assert.IsType<NarratorConfirmDialog>(Dialog);
    }

    [Fact]
    public void The_place_above_the_list_is_the_one_in_it()
    {
        Earn(30);
        RestartProgram();
        // Hands the client an outdated first place after the restart; the dialog must show the
        // place from the list it loads, both above and in the row.
        var place = new CloudScriptLeaderboardEntry { PlayFabId = PlayFabManager.instance.playFabId!, Position = 1, StatValue = 1 };
        Client.OnGetAroundPlayerLeaderBoardSuccess(LAURELS, new() { Leaderboard = [place] });
        DialogHelper.DisplayProgressionLeaderboardDialog();
        WaitUntil(() => !OpenDialog.areSelectableComponentsDisabled);
        Assert.Equal(OpenDialog.GetCell(place.PlayFabId)!.positionText!.Text, OpenDialog.positionText!.Text);
    }

    [Fact]
    public void Who_has_nothing_yet_has_no_place()
    {
        DialogHelper.DisplayProgressionLeaderboardDialog();
        WaitUntil(() => !OpenDialog.areSelectableComponentsDisabled);
        // The player's own row is in the list even without a score, with a dash for the place.
        Assert.Equal("–", OpenDialog.GetCell(PlayFabManager.instance.playFabId)!.positionText!.Text);
    }

    [Fact]
    public void A_list_that_never_comes_locks_nobody_in()
    {
        Services.Backend.Failure = RefuseScripts;
        var dialog = DialogHelper.DisplayProgressionLeaderboardDialog()!;
        Frames(30);
        Assert.True(dialog.areSelectableComponentsDisabled);
        // Eleven more seconds pass before the error is expected; until then the dialog is locked.
        Frames(110, 0.1);
        Assert.Contains("ERROR", Player.ReadTexts("DialogCanvas"));
        Player.Tap("AcceptButton");
        Frames(60);
        // Accepting the error closes only the message, and the leaderboard's own dialog is on top
        // again.
        Assert.Same(dialog, Dialog);

        Services.Backend.Failure = null;
        Player.Tap("RefreshButton");
        WaitUntil(() => dialog.GetCellCount() > 0);
        Assert.False(dialog.areSelectableComponentsDisabled);
        // The next look has to wait for a minute.
        Assert.False(dialog.refreshButton!.Interactable);
        Frames(70, 1);
        Assert.True(dialog.refreshButton!.Interactable);
    }

    /// <summary>They keep the leaderboards.</summary>
    private static PlayFabErrorCode? RefuseScripts(string operation) => operation == "ExecuteCloudScript" ? PlayFabErrorCode.Unknown : null;

    private void Earn(double tokens)
    {
        var before = Leaderboard.GetCurrentLeaderboardEntry();
        ResourceManager.instance.ModifyResourceAmount("LeaderboardToken", tokens);
        // Waits for a different entry, not for a higher score, and for the end of the request; the
        // old entry has to be taken before the tokens are added.
        WaitUntil(() => Leaderboard.GetCurrentLeaderboardEntry() != before && !Leaderboard.isWaitingForLatestPosition);
    }
}
