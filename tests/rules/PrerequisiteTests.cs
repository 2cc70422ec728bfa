/*
 * Checks the conditions that gate content: how lists and composites combine them, how they are
 * searched, read from JSON and forced, and where their limits lie. Check answers yes or no, and a
 * condition that is set up wrongly answers no and leaves a complaint. Conditions that implement
 * IValidatable can also change the player's state or themselves so that they hold or fail. Tests
 * read the clock through Now and move it with Frames, so the dates they build stay exact to the
 * second.
 */
using Moonforge.Core;
using Moonforge.Rules;
using Moonforge.Session;
using Moonforge.Tests.Harness;

namespace Moonforge.Tests.Rules;

public class PrerequisiteTests : GameTest
{
    private const int Hour = 3600;

    /// <summary>
    /// A DisabledPrerequisite fails unless disabled is set to false, which makes the pair a plain
    /// yes and a plain no.
    /// </summary>
    private readonly IPrerequisite _pass = new DisabledPrerequisite { disabled = false };
    private readonly IPrerequisite _fail = new DisabledPrerequisite();

    [Fact]
    public void Lists_and_composites()
    {
        // A missing or empty list sets no conditions and passes, and null entries are skipped.
        Assert.True(PrerequisiteHelper.CheckPrerequisites(null));
        Assert.True(PrerequisiteHelper.CheckPrerequisites([]));
        Assert.True(PrerequisiteHelper.CheckPrerequisites([_pass, null]));
        Assert.False(PrerequisiteHelper.CheckPrerequisites([_pass, _fail]));
        // The second argument limits the check to the types it names, so the failing condition is
        // not looked at.
        Assert.True(PrerequisiteHelper.CheckPrerequisites([_fail], [typeof(GameModePrerequisite)]));

        Assert.True(new ComplexPrerequisite { operatorType = "and", prereqs = [_pass, null!] }.Check());
        Assert.False(new ComplexPrerequisite { operatorType = "and", prereqs = [_pass, _fail] }.Check());
        Assert.True(new ComplexPrerequisite { operatorType = "or", prereqs = [_fail, _pass] }.Check());
        // A null entry does not count as a condition that holds, so "or" still needs a real one.
        Assert.False(new ComplexPrerequisite { operatorType = "or", prereqs = [null!, _fail] }.Check());
        Assert.Empty(Complaints);
        // The operator is compared with its case, so "And" is refused. An empty composite fails
        // too, unlike an empty list given to the helper.
        Assert.False(new ComplexPrerequisite { operatorType = "And", prereqs = [_pass] }.Check());
        Assert.False(new ComplexPrerequisite { operatorType = "and", prereqs = [] }.Check());
        Assert.Equal(
            ["Cannot check prerequisite; unsupported operator type \"And\"", "Cannot check ComplexPrerequisite; \"prereqs\" field is not set."],
            Complaints);
    }

    [Fact]
    public void Lists_are_searched_by_kind()
    {
        var runs = new TimerPrerequisite { key = "t", period = 60 };
        var over = new TimerPrerequisite { key = "t", period = 60, evaluationType = TimerEvaluationType.StartedAndExpired };
        List<IPrerequisite?> prereqs = [_pass, null, runs, over];
        Assert.Same(over, PrerequisiteHelper.GetTimerPrerequisite(prereqs, TimerEvaluationType.StartedAndExpired));
        // With valid: false the first condition that fails is wanted. The timer was never set, so
        // runs holds and is passed over, while over needs a start and fails.
        Assert.Same(over, PrerequisiteHelper.GetFirstPrerequisite<TimerPrerequisite>(prereqs, valid: false));
        Assert.Null(PrerequisiteHelper.GetPrerequisite<FlagPrerequisite>(prereqs));
        // This has to come before the next call, which finds two timers and complains.
        Assert.Empty(Complaints);
        Assert.Same(runs, PrerequisiteHelper.GetPrerequisite<TimerPrerequisite>(prereqs));
        Assert.Equal(["Multiple instances of TimerPrerequisite detected; the first instance was considered."], Complaints);
    }

    /// <summary>Whatever can be forced is so afterwards, both ways, from whatever state.</summary>
    [Theory]
    [MemberData(nameof(Forceable))]
    public void Forcing_makes_it_so(string name)
    {
        var prereq = Make(name);
        var validatable = (IValidatable)prereq;
        // The first round starts from whatever state the condition was made in, the second from
        // one that was forced to hold.
        for (var round = 0; round < 2; round++)
        {
            var held = prereq.Check();
            // The result tells whether anything had to change, so it is true just when the
            // condition held before. Forcing a second time therefore returns false.
            Assert.Equal(held, validatable.TryInvalidate());
            NextFrame();
            Assert.False(prereq.Check());
            Assert.False(validatable.TryInvalidate());
            Assert.True(validatable.TryValidate());
            NextFrame();
            Assert.True(prereq.Check());
            Assert.False(validatable.TryValidate());
        }
        Assert.Empty(Complaints);
    }

    /// <summary>
    /// Only names go to the test runner. The conditions are made inside the test, so that their
    /// dates are counted from that test's own clock.
    /// </summary>
    public static TheoryData<string> Forceable() => [.. s_forceable.Keys];

    /// <summary>
    /// Holds functions and not finished conditions, because forcing may change a condition and Date
    /// reads Now. Each entry must make something that also implements IValidatable, or the cast in
    /// the test throws.
    /// </summary>
    private static readonly Dictionary<string, Func<IPrerequisite>> s_forceable = new()
    {
        ["start ahead"] = () => new StartPrerequisite { date = Date(5 * Hour) },
        ["start past"] = () => new StartPrerequisite { date = Date(-5 * Hour) },
        ["end ahead"] = () => new EndPrerequisite { date = Date(5 * Hour) },
        ["end past"] = () => new EndPrerequisite { date = Date(-5 * Hour) },
        ["window ahead"] = () => new StartEndPrerequisite { start = Date(Hour), end = Date(2 * Hour) },
        ["window open"] = () => new StartEndPrerequisite { start = Date(-Hour), end = Date(Hour) },
        ["window past"] = () => new StartEndPrerequisite { start = Date(-2 * Hour), end = Date(-Hour) },
        ["timer expired"] = () => new TimerPrerequisite { key = "t", period = 60, evaluationType = TimerEvaluationType.Expired },
        ["timer runs"] = () => new TimerPrerequisite { key = "t", period = 60 },
        ["timer over"] = () => new TimerPrerequisite { key = "t", period = 60, evaluationType = TimerEvaluationType.StartedAndExpired },
        ["timer date"] = () => new TimerDatePrerequisite { key = "t", date = Date(0), comparisonType = "lt" },
        ["days"] = () => new DaysOfWeekPrerequisite { daysOfWeek = [DayOfWeek.Wednesday, DayOfWeek.Thursday] },
        ["counter"] = () => new CounterPrerequisite { key = "c", value = 3, comparisonType = "gt" },
        ["interval"] = () => new IntervalCounterPrerequisite { key = "c", interval = Hour, count = 2 },
        ["session counter"] = () => new SessionCounterPrerequisite { key = "c", value = 3 },
        ["first session"] = () => new IsFirstSessionPrerequisite(),
        ["flag"] = () => new FlagPrerequisite { key = "f", value = true },
        ["balance"] = () => new ResourceAmountPrerequisite { resourceName = "Points", amount = 10 },
        ["statistic"] = () => new StatisticPrerequisite { name = "GameTime", value = 5, comparisonType = "eq" },
        ["one of two"] = () => new ComplexPrerequisite
        {
            operatorType = "or",
            prereqs = [new FlagPrerequisite { key = "f", value = true }, new CounterPrerequisite { key = "c", value = 1 }],
        },
    };

    [Fact]
    public void Dates_are_read_on_the_studios_clock_and_hold_at_their_very_second()
    {
        // Start and end both include their own second: at Date(0) each one holds, and a start one
        // second later does not.
        Assert.True(new StartPrerequisite { date = Date(0) }.Check());
        Assert.True(new EndPrerequisite { date = Date(0) }.Check());
        Assert.False(new StartPrerequisite { date = Date(1) }.Check());
        Assert.False(new StartPrerequisite { date = "soon" }.Check());
        Assert.Contains("Cannot check StartPrerequisite; \"date\" field is not valid \"soon\"", Complaints);
    }

    [Theory]
    [InlineData("2099-12-31", int.MaxValue, true)]
    [InlineData("2000-01-01T00:00:00+02:00", 946_677_600, false)]
    public void Dates_may_lie_far_ahead_or_name_their_zone(string date, int timestamp, bool isAhead)
    {
        var end = new EndPrerequisite { date = date };
        // 2099 lies beyond what an int of seconds can hold, so it is cut to int.MaxValue. Midnight
        // at +02:00 is 22:00 UTC the day before, 946684800 - 7200 = 946677600.
        Assert.Equal(timestamp, end.GetTimestamp());
        Assert.Equal(isAhead, end.Check());
    }

    [Fact]
    public void So_many_times_within_an_interval()
    {
        var prereq = new IntervalCounterPrerequisite { key = "video", interval = Hour, count = 2 };
        // The timer marks the start of the interval and the counter the uses within it, both under
        // the same key.
        UserManager.instance.SetTimer("video", Now);
        UserManager.instance.SetCounter("video", 1);
        Assert.True(prereq.Check());
        UserManager.instance.IncrementCounter("video");
        // After exactly 3600 seconds the interval still counts and 2 of 2 uses are spent. It takes
        // one second more before the condition holds again.
        Frames(1, Hour);
        Assert.False(prereq.Check());
        Frames(1, 1);
        Assert.True(prereq.Check());
    }

    [Fact]
    public void Facts_of_the_build_and_the_device()
    {
        // Empty or unset fields fail here and do not mean "any": no platforms matches no platform,
        // and a missing game mode matches no mode.
        foreach (var (holds, prereq) in new (bool, IPrerequisite)[]
        {
            (true, new PlatformPrerequisite { platforms = [RunningPlatform.Android] }),
            (false, new PlatformPrerequisite { platforms = [] }),
            (true, new GameModePrerequisite { gameMode = GameMode.Default }),
            (false, new GameModePrerequisite()),
            (false, new GeolocationPrerequisite { countries = ["DE"] }),
            (true, new IsFirstSessionPrerequisite { comparisonType = "ne" }),
            (false, new LootTableValidPrerequisite { name = "Gone", valid = false }),
        })
        {
            Assert.Equal(holds, prereq.Check());
        }
        // A loot table that cannot be found fails with a complaint even when the condition asks
        // for an invalid one.
        Assert.Equal(["Cannot check LootTableValidPrerequisite; loot table config not found \"Gone\""], Complaints);
    }

    [Fact]
    public void Conditions_are_read_with_what_they_hold()
    {
        // The conditions are told apart by short type names, also where they are nested in a
        // reward or a composite. All seven days are listed so that the result does not depend on
        // the day.
        var prereqs = JsonUtil.DeserializeObject<List<IPrerequisite>>("""
            [
              { "$type": "RewardLimitPrerequisite", "limitedReward": { "$type": "PackReward", "reward": { "$type": "ResourceReward" } } },
              { "$type": "ComplexPrerequisite", "operatorType": "or", "prereqs": [ { "$type": "DisabledPrerequisite", "disabled": false } ] },
              { "$type": "DaysOfWeekPrerequisite", "daysOfWeek": ["Monday", "Tuesday", "Wednesday", "Thursday", "Friday", "Saturday", "Sunday"] }
            ]
            """);
        Assert.Equal(3, prereqs!.Count);
        Assert.True(PrerequisiteHelper.CheckPrerequisites(prereqs));
    }

    [Fact]
    public void A_timer_that_was_never_set_is_both_expired_and_not()
    {
        // Without a start both questions are answered with yes. Only StartedAndExpired insists
        // that the timer was set, so use it where a timer that never ran must not pass.
        Assert.True(Timer(TimerEvaluationType.Expired).Check());
        Assert.True(Timer(TimerEvaluationType.NotExpired).Check());
        Assert.False(Timer(TimerEvaluationType.StartedAndExpired).Check());
        UserManager.instance.SetTimer("t", Now);
        Assert.False(Timer(TimerEvaluationType.Expired).Check());

        static TimerPrerequisite Timer(TimerEvaluationType type) => new() { key = "t", period = 60, evaluationType = type };
    }

    [Fact]
    public void What_was_not_given_fails_with_its_name()
    {
        // A field left out is told apart from one that is given, so the check fails and names the
        // type and the field instead of comparing with a default.
        Assert.False(new CounterPrerequisite { key = "c" }.Check());
        Assert.False(new ResourceAmountPrerequisite { amount = 1 }.Check());
        Assert.False(new FlagPrerequisite().Check());
        Assert.Equal(
            [
                "Cannot check CounterPrerequisite; \"value\" field is not set.",
                "Cannot check ResourceAmountPrerequisite; \"resourceName\" field is not set.",
                "Cannot check FlagPrerequisite; \"key\" field is not set.",
            ],
            Complaints);
    }

    private static IPrerequisite Make(string name) => s_forceable[name]();

    /// <summary>
    /// Writes a date without a zone, counted from TimeUtil.epoch. It comes out right only as long
    /// as conditions read such dates on that same clock.
    /// </summary>
    private static string Date(int secondsFromNow) => TimeUtil.epoch.AddSeconds(Now + secondsFromNow).ToString("yyyy-MM-dd HH:mm:ss");

    /// <summary>
    /// Runs one frame in which no time passes, so that dates and timers at the edge of a second do
    /// not move.
    /// </summary>
    private void NextFrame() => Frames(1, 0);
}
