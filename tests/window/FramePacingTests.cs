using Moonforge.Engine.Time;
using Moonforge.Engine.Window;

namespace Moonforge.Tests.Window;

[Collection(Harness.SceneCollection.Name)]
public sealed class FramePacingTests
{
    [Theory]
    [InlineData(45, 60, 60)]
    [InlineData(30, 60, 30)]
    [InlineData(15, 60, 15)]
    [InlineData(30, 59.94, 29.97)]
    [InlineData(45, 144, 48)]
    [InlineData(45, 30, 30)]
    [InlineData(30, 0, 30)]
    public void Frames_last_a_whole_number_of_the_displays_pictures(int target, double refreshRate, double framesASecond)
    {
        FrameRate.Target = target;
        Assert.Equal(framesASecond, 1 / FrameRate.FrameTime(refreshRate), 0.001);
        FrameRate.Target = 30;
    }

    [Fact]
    public void Frames_follow_evenly_and_never_in_a_rush()
    {
        var pacer = new FramePacer();
        var now = 10.0;
        var starts = new List<double>();
        foreach (var work in new[] { 0, 0.002, 0.01, 0.003, 0.25, 0.001, 0.001 })
        {
            now += work;
            now += pacer.TimeToNext(now, 0.02);
            starts.Add(Math.Round(now, 6));
        }
        // The fifth one takes too long. What follows keeps its distance.
        Assert.Equal([10, 10.02, 10.04, 10.06, 10.31, 10.33, 10.35], starts);
    }

    [Theory]
    [InlineData(0.02, 0.02, false)]
    [InlineData(2, 2, false)]
    [InlineData(600, 600, true)]
    [InlineData(0.02, 600, true)]
    [InlineData(0.02, -600, true)]
    public void Sleep_shows_on_either_clock(double steady, double onDevice, bool hasSlept)
    {
        var clocks = new ManualTimeSource();
        var watch = new SleepWatch(clocks);
        clocks.Seconds += steady;
        clocks.UtcNow = clocks.UtcNow.AddSeconds(onDevice);
        Assert.Equal(hasSlept, watch.HasSlept());
        Assert.False(watch.HasSlept());
    }
}
