/*
 * Checks how UserEventManager picks the open, the next and the last run from a schedule, and what
 * a player starts a run with. Each test writes its own configuration files and only then calls
 * Start, because the managers read them while starting up. Runs are given as short texts that
 * Start turns into schedule entries, named by their index from 0. The expected values in the test
 * cases are these names.
 */
using Moonforge.Core;
using Moonforge.LiveOps;
using Moonforge.Session;
using Moonforge.Tests.Harness;
using Moonforge.Tutorials;

namespace Moonforge.Tests.LiveOps;

/// <summary>Which run is open, announced or over, on a calendar of a test's own. Its clock begins on the 5th of January.</summary>
public sealed class EventCalendarTests : GameTest
{
    private readonly DataFiles _data = new();

    public EventCalendarTests()
    {
        _data.Write("data/config/TutorialsConfig.json", """{ "prereqs": [{ "$type": "DisabledPrerequisite" }] }""");
        _data.Write("data/config/SessionConfig.json", """{ "defaultUser": { "resources": { "Points": 10 } } }""");
        // Differs from the 10 above, so that a run's own settings can be told from the common
        // ones.
        _data.Write("data/config/user_events/SoupSession.json", """{ "defaultUser": { "resources": { "Points": 3 } } }""");
    }

    private static UserEventManager Events => UserEventManager.instance;

    /// <summary>
    /// Of two open runs the first listed wins. In the second case run 2 starts soonest; run 3
    /// starts the same day but is listed later. A preview of 3600 s hides a run in February, one of
    /// 86400 s reaches from the 6th back to the 5th, and 0 sets no limit. The last run is the one
    /// that ended latest.
    /// </summary>
    [Theory]
    [InlineData("01-01 01-09, 01-02 01-10", "0", null, null, "Soup")]
    [InlineData("01-01 01-04, 01-07 01-08, 01-06 01-08, 01-06 01-09", null, "2", "0", "Soup")]
    [InlineData("01-01 01-03, 01-01 01-04, 02-01 02-02 3600", null, null, "1", "Soup")]
    [InlineData("01-01 01-03, 01-06 01-07 86400", null, "1", "0", "Soup")]
    [InlineData("", null, null, null, null)]
    public void The_calendar_knows_what_comes_and_goes(string runs, string? open, string? next, string? last, string? template)
    {
        Start(runs);
        Assert.Equal(open, Events.GetEligibleScheduleConfig()?.name);
        Assert.Equal(next, Events.GetNextEventScheduledToStart()?.name);
        Assert.Equal(last, Events.GetLastExpiredScheduleConfig()?.name);
        // The name follows the open run, else the next or the last one; without runs it stays as
        // it was.
        Assert.Equal(template == null ? "Icon" : "Icon_" + template, Events.TryAppendEligibleEventTemplateName("Icon"));
    }

    [Fact]
    public void A_run_begins_with_what_its_own_settings_give_whoever_asks_first()
    {
        Start("01-01 01-09");
        Assert.Equal(3, UserManager.instance.GetUser(GameMode.UserEvent)!.resources["Points"]);
    }

    [Fact]
    public void No_run_takes_the_place_of_something_else_that_is_saved()
    {
        // These names are already used for other saved things, so all three schedules must be
        // dropped. The file is written here because the Start that takes runs would replace it.
        _data.Write("data/config/UserEventsConfig.json", """
            { "templates": [{ "name": "Soup" }], "schedules": [{ "name": "user", "templateName": "Soup" }, { "name": "adminInbox" }, { "name": "flags" }] }
            """);
        Start();
        Assert.Empty(Events.scheduleConfigsByName);
    }

    public override void Dispose()
    {
        // The game is shut down before the files it reads are removed.
        base.Dispose();
        _data.Dispose();
    }

    /// <summary>Runs with their first and last day, and from how long before they are announced. They go by their number.</summary>
    private void Start(string runs)
    {
        // Without RemoveEmptyEntries the empty text would make one broken run instead of none.
        var schedules = runs.Split(", ", StringSplitOptions.RemoveEmptyEntries).Select((run, i) =>
        {
            // "02-01 02-02 3600" gives start, end and preview time; with only two parts the
            // preview time is 0.
            var parts = run.Split(' ');
            return $$"""
                {
                    "name": "{{i}}", "templateName": "Soup", "previewTime": {{parts.ElementAtOrDefault(2) ?? "0"}},
                    "prereqs": [
                        { "$type": "StartPrerequisite", "date": "2026-{{parts[0]}}" }, { "$type": "EndPrerequisite", "date": "2026-{{parts[1]}}" }
                    ]
                }
                """;
        });
        _data.Write("data/config/UserEventsConfig.json", $$"""
            { "templates": [{ "name": "Soup", "session": "SoupSession" }], "schedules": [{{string.Join(",", schedules)}}] }
            """);
        Start();
    }

    private void Start()
    {
        // Tutorials go first, then the events in two stages. The frames between let the steps of
        // one stage finish before the next begins.
        TutorialManager.instance.StartSteps(TutorialManager.instance.PreInitialize());
        Events.StartSteps(Events.PreInitialize());
        Frames(5);
        Events.StartSteps(Events.Initialize());
        Frames(5);
    }
}
