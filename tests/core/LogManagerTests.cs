/*
 * Tests how errors become posts, with the test class itself standing in as the log service. Its
 * constructor registers it with the log manager, and each post then lands in a list whose fields
 * the tests read. One shared task decides when posts count as answered, and a flag makes posting
 * fail. Disposal unregisters the service, since that registration is static.
 */
using Moonforge.Core;
using Moonforge.Engine.Logging;
using Moonforge.Tests.Harness;

namespace Moonforge.Tests.Core;

public sealed class LogManagerTests : GameTest, ILogService
{
    private readonly List<IReadOnlyDictionary<string, string>> _posts = [];
    /// <summary>
    /// The constructor completes it, so posts are answered at once unless a test puts an open one
    /// in its place.
    /// </summary>
    private TaskCompletionSource _answer = new();
    private bool _isBroken;

    public LogManagerTests()
    {
        LogManager.service = this;
        _answer.SetResult();
        Entries.Clear();
    }

    private static LogManager Remote => LogManager.instance;

    private IEnumerable<string> Messages => _posts.Select(post => post["Message"]);

    [Fact]
    public void Errors_are_posted_with_what_happened_before()
    {
        Remote.Initialize();
        for (var i = 0; i < 10; i++)
            Remote.AddBreadcrumb("crumb" + i);
        // This is the eleventh crumb. Ten are kept, newest first, so crumb0 drops out, and 61
        // letters are cut to 60.
        Remote.AddBreadcrumb(new string('x', 61));
        Log.Info("quiet");
        Log.Warning("quiet");
        Log.Error("loud");
        // The extra Message clashes with the post's own field and is refused with a complaint,
        // while Place is added.
        Remote.SendLog("own", null, extraFields: new() { ["Message"] = "other", ["Place"] = "here" });

        Assert.Equal(["loud", "own"], Messages);
        Assert.Equal(new string('x', 60) + ",crumb9,crumb8,crumb7,crumb6,crumb5,crumb4,crumb3,crumb2,crumb1", _posts[0]["Breadcrumbs"]);
        Assert.Equal(("Error", "N/A", "N/A"), (_posts[0]["Type"], _posts[0]["PlayFabId"], _posts[0]["PivoraUserId"]));
        Assert.Equal(("Log", "here"), (_posts[1]["Type"], _posts[1]["Place"]));
        Assert.DoesNotContain("StackTrace", _posts[1].Keys);
        Assert.Contains("Log field already exists Message", Complaints);
    }

    [Fact]
    public void A_flood_is_cut_off_and_told_of_until_it_is_too_much()
    {
        // Six errors fill each window. Clearing the posts before time passes leaves only the
        // notice to be found. Windows 1 to 4 each give one notice carrying the window's number;
        // from the fifth on nothing is posted until the manager is reset.
        for (var window = 1; window <= 6; window++)
        {
            for (var i = 0; i < 6; i++)
                Log.Error("again");
            _posts.Clear();
            Pass(31);
            var notices = Messages.Where(message => message == "Error logs are throttled.").ToArray();
            Assert.Equal(window < 5 ? 1 : 0, notices.Length);
            if (window < 5)
                Assert.Equal(window.ToString(), _posts[0]["ThrottleCount"]);
        }
        Log.Error("nobody hears");
        Assert.Empty(_posts);
        Remote.StartSteps(Remote.Reset());
        Log.Error("heard");
        Assert.Equal(["heard"], Messages);
    }

    [Fact]
    public void Posts_without_an_answer_hold_others_back()
    {
        _answer = new TaskCompletionSource();
        for (var i = 0; i < 5; i++)
            Log.Error("waits");
        // Even after the 31 seconds that end a window in the flood test, a sixth error is dropped,
        // because five posts are still unanswered.
        Pass(31);
        Log.Error("dropped");
        Assert.Equal(5, _posts.Count);
        _answer.SetResult();
        // The answer is only taken in when frames run; then the connection count falls to zero and
        // posting works again.
        Frames();
        Assert.Equal(0, Remote.numConnections);
        Log.Error("heard");
        Assert.Equal("heard", _posts[^1]["Message"]);
    }

    [Fact]
    public void A_failing_post_costs_nothing()
    {
        // The service throws before it returns a task, and the connection count must still come
        // back to zero.
        _isBroken = true;
        Log.Error("lost");
        Assert.Equal(0, Remote.numConnections);
    }

    [Fact]
    public void Errors_of_other_threads_are_posted_with_the_next_frame()
    {
        var thread = new Thread(() => Log.Error("from aside"));
        thread.Start();
        // Joining makes sure the error was logged before the check that nothing is posted without
        // a frame.
        thread.Join();
        Assert.Empty(_posts);
        Frames();
        Assert.Equal(["from aside"], Messages);
    }

    public override void Dispose()
    {
        LogManager.service = null;
        base.Dispose();
    }

    /// <summary>
    /// A broken service throws before recording, so a failed post leaves no trace in the list.
    /// </summary>
    Task ILogService.Post(string path, IReadOnlyDictionary<string, string> fields)
    {
        Assert.Equal("/inputs/local/tag/moonforge/", path);
        if (_isBroken)
            throw new HttpRequestException();
        _posts.Add(fields);
        return _answer.Task;
    }
}
