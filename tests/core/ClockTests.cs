/*
 * Checks the game's clocks: server time, days played, elapsed time and the speed of the game. Pass
 * moves time on together with the game, while Time.Advance moves it without the game noticing yet,
 * and the tests use that difference. TimeManager works out server time from its last reading, and
 * TimeScaleManager decides which speed Clock uses.
 */
using Moonforge.Core;
using Moonforge.Engine.Time;
using Moonforge.Tests.Harness;

namespace Moonforge.Tests.Core;

public sealed class ClockTests : GameTest
{
    private static TimeManager Server => TimeManager.instance;

    [Fact]
    public void Server_time_runs_on_from_its_last_reading()
    {
        Server.SetServerTime(1_000_000);
        Assert.Equal(1_000_000, Server.GetServerTime());
        Pass(100);
        Assert.Equal(1_000_100, Server.GetServerTime());
        Time.Advance(5);
        // Five seconds have gone by, but the answer holds until the game passes on, so that one
        // moment has one time.
        Assert.Equal(1_000_100, Server.GetServerTime());

        Server.TimeTravel(3600);
        Pass(0);
        // 1,000,000 + 100 + 5 + 3,600: the five seconds from before are counted now, together with
        // the travelled hour.
        Assert.Equal(1_003_705, Server.GetServerTime());
        Assert.Equal(1_000_105, Server.GetServerTime(ignoreTimeTravel: true));
        // Asked again because the question without time travel must not change what the normal one
        // answers.
        Assert.Equal(1_003_705, Server.GetServerTime());
        Server.SetServerTime(2_000_000);
        // A new reading counts at once and replaces the time that has run, but the travelled 3,600
        // seconds stay.
        Assert.Equal(2_003_600, Server.GetServerTime());
    }

    [Fact]
    public void Without_a_reading_there_is_no_time()
    {
        Server.SetServerTime(0);
        // Asked twice, yet the message is expected once.
        Assert.Equal((0, 0), (Server.GetServerTime(), Server.GetServerTime()));
        Assert.Equal(["Server time has not been set yet."], Complaints);
    }

    [Theory]
    [InlineData(86_399, 0)]
    [InlineData(86_400, 1)]
    public void Days_count_once_they_are_full(int seconds, int days)
    {
        Server.SetGlobalCreatedAtTime(Now - seconds);
        Assert.Equal(days, Server.GetDaysPlayed());
    }

    [Fact]
    public void Elapsed_time_is_that_of_the_game()
    {
        Pass(0.016);
        Pass(0.017);
        // 16 and 17 milliseconds make 33. At speed 0 the next 300 add nothing.
        Assert.Equal(33, Server.GetElapsedTimeInMillis());
        Assert.True(TimeScaleManager.instance.TryAddTimeScale("Pause", 0));
        Pass(0.3);
        Assert.Equal(33, Server.GetElapsedTimeInMillis());
    }

    [Fact]
    public void The_newest_wish_for_a_speed_is_in_force()
    {
        var scales = TimeScaleManager.instance;
        Assert.True(scales.TryAddTimeScale("A", 0.5f));
        Assert.True(scales.TryAddTimeScale("B", 0));
        // A refused id must leave its old value alone: once B is gone, A is back at 0.5 and not at
        // 3.
        Assert.False(scales.TryAddTimeScale("A", 3));
        Assert.Equal(("B", 0), (scales.currentTimeScaleId, Clock.TimeScale));
        Assert.True(scales.TryRemoveTimeScale("B"));
        Assert.Equal(("A", 0.5f), (scales.currentTimeScaleId, Clock.TimeScale));
        Assert.False(scales.TryRemoveTimeScale("B"));
        // A is still registered here, so destroying the manager has to bring the speed back to 1
        // by itself.
        scales.Object.DestroyNow();
        Assert.Equal(1, Clock.TimeScale);
        Assert.Equal(
            ["Cannot add game time scale \"A\"; id is already registered.", "Cannot remove game time scale \"B\"; id is not registered."],
            Complaints);
    }
}
