using Microsoft.Data.Sqlite;
using Moonforge.Core;
using Moonforge.Engine.Assets;
using Moonforge.Engine.Steps;
using Moonforge.Engine.Time;
using Moonforge.Session;
using Moonforge.Tests.Harness;
using Moonforge.Trophies;

namespace Moonforge.Tests.Session;

/// <summary>How the game asks its backend: stubbornly, one thing of a kind at a time, and only for its own answers.</summary>
public sealed class BackendTests : StartedGameTest
{
    private readonly List<double> _attempts = [];

    public BackendTests() => StartGame();

    private static PlayFabManager Backend => PlayFabManager.instance;

    [Theory]
    [InlineData(PlayFabErrorCode.Unavailable, new[] { 0, 1, 3, 7 })]
    [InlineData(PlayFabErrorCode.Unknown, new[] { 0 })]
    public void A_failure_that_may_pass_is_tried_again_also_while_the_game_stands_still(PlayFabErrorCode error, int[] moments)
    {
        Clock.TimeScale = 0;
        var start = Clock.RealTime;
        Services.Backend.Failure = asked =>
        {
            if (asked != "GetTitleData")
                return null;
            _attempts.Add(Clock.RealTime - start);
            return error;
        };
        var request = Ask(Backend.GetTitleData());
        WaitUntil(() => request.IsEnded);
        Assert.Equal(moments, _attempts.Select(moment => (int)moment));
        Assert.Equal(error, Backend.getTitleDataError?.Error);
        Assert.NotNull(Backend.titleData);
    }

    [Fact]
    public void A_second_request_of_a_kind_is_refused_and_the_first_goes_on()
    {
        Services.Backend.SetTitleData("News", "Snow");
        Services.Backend.Delay = 1;
        var first = Ask(Backend.GetTitleData());
        var other = Ask(Backend.GetUserData());
        Assert.True(Ask(Backend.GetTitleData()).IsEnded);
        Assert.Equal(["Get title data request is already pending."], Errors);
        WaitUntil(() => first.IsEnded && other.IsEnded);
        Assert.Equal("Snow", Backend.titleData!["News"]);
    }

    [Fact]
    public void Answers_from_before_a_reset_reach_nobody()
    {
        Services.Backend.Delay = 1;
        Ask(Backend.GetUserData());
        Frames();
        Backend.Reset();
        Frames(10, 1);
        Assert.Null(Backend.userData);
        Assert.Equal(0u, Backend.dataVersion);
    }

    [Fact]
    public void A_script_that_fails_tells_why()
    {
        PlayFabError? error = null;
        Backend.ExecuteCloudScript("sing", null, _ => Assert.Fail("It can't."), failure => error = failure);
        WaitUntil(() => error != null);
        Assert.Equal(new PlayFabError(PlayFabErrorCode.Unknown, "There is no script sing."), error);
    }

    [Fact]
    public void Of_two_scores_of_one_name_the_later_counts()
    {
        double? score = null;
        LeaderboardManager.instance.config!.useShortLeaderboard = false;
        Ask(Backend.UpdatePlayerStatistics([new("Shine", 5, 5), new("Shine", 3, 3)], successCallback: () =>
            Ask(Backend.GetLeaderboardAroundPlayer("Shine", 1, (_, answer) => score = answer.Leaderboard![0].StatValue))));
        Assert.NotNull(Backend.updatePlayerStatisticsPendingRequest);
        WaitUntil(() => score != null);
        Assert.Equal(3, score);
        Assert.Null(Backend.updatePlayerStatisticsPendingRequest);
    }

    [Fact]
    public void A_night_passes_at_the_backend_too()
    {
        var evening = TimeManager.instance.GetServerTime();
        Frames(1, 8 * 3600);
        var refresh = SessionManager.instance.StartSteps(SessionManager.instance.RefreshServerTime());
        WaitUntil(() => refresh.IsEnded);
        Assert.InRange(TimeManager.instance.GetServerTime() - evening, 8 * 3600, 8 * 3600 + 5);
    }

    [Fact]
    public void What_was_told_long_ago_makes_room()
    {
        AskFile("WITH RECURSIVE old(i) AS (SELECT 1 UNION ALL SELECT i + 1 FROM old WHERE i < 3000) INSERT INTO events SELECT '', '', 'old', '' FROM old");
        Services.Backend.WritePlayerEvent("new", default, new Dictionary<string, object>());
        Assert.Equal("999 old, 1 new", AskFile("SELECT sum(name = 'old') || ' old, ' || sum(name = 'new') || ' new' FROM events"));
    }

    private static object? AskFile(string statement)
    {
        using var database = new SqliteConnection($"Data Source={UserFolder.PathOf("backend.db")};Pooling=False");
        database.Open();
        using var command = database.CreateCommand();
        command.CommandText = statement;
        return command.ExecuteScalar();
    }

    private static Routine Ask(IEnumerator<Wait> request) => Backend.StartSteps(request);
}
