/*
 * Checks the choice of quality level, the target frame rate, the measured average and the yielding
 * of long work. Quality settings are static, so they are reset before and after each test. Time is
 * simulated, by frames of a given length or by advancing the clock directly, which makes the
 * expected rates plain arithmetic.
 */
using Halvix;
using Moonforge.Core;
using Moonforge.Engine;
using Moonforge.Engine.Time;
using Moonforge.Engine.Window;
using Moonforge.Session;
using Moonforge.Tests.Harness;

namespace Moonforge.Tests.Core;

public sealed class PerformanceTests : GameTest
{
    public PerformanceTests() => QualitySettingsHelper.Reset();

    /// <summary>
    /// A threshold belongs to the level above it: 999 is still Low while 1000 is Medium, and 2999
    /// is High while 3000 is VeryHigh.
    /// </summary>
    [Theory]
    [InlineData(999, DeviceQuality.Low)]
    [InlineData(1000, DeviceQuality.Medium)]
    [InlineData(2999, DeviceQuality.High)]
    [InlineData(3000, DeviceQuality.VeryHigh)]
    public void Quality_follows_the_memory(int megabytes, DeviceQuality quality)
    {
        var config = new QualitySettingsConfig { LowMemDeviceThreshold = 1000, MedMemDeviceThreshold = 2000, HighMemDeviceThreshold = 3000 };
        Assert.Equal(quality, QualitySettingsHelper.GetQualityBasedOnAvailableMemory(config, megabytes));
    }

    [Fact]
    public void Listed_models_have_their_own_quality_and_weak_ones_fifteen_frames()
    {
        // Listing the current model as Low decides the detected quality. Low power mode then gives
        // 15 frames, where the next test gets 30.
        QualitySettingsHelper.GetQualitySettingsConfig()!.Android = new() { [SystemInfoHelper.deviceModel] = DeviceQuality.Low };
        Assert.Equal(DeviceQuality.Low, QualitySettingsHelper.DetectQualitySettings());
        PlayerPrefsManager.instance.lowPowerMode = true;
        Assert.Equal(15, FrameRate.Target);
    }

    [Fact]
    public void Saving_power_costs_frames_at_once()
    {
        PerformanceManager.instance.UpdateFPS();
        Assert.Equal(45, FrameRate.Target);
        // Setting the preference alone changes the target; UpdateFPS is not called again.
        PlayerPrefsManager.instance.lowPowerMode = true;
        Assert.Equal(30, FrameRate.Target);
        PlayerPrefsManager.instance.lowPowerMode = false;
        Assert.Equal(45, FrameRate.Target);
    }

    [Fact]
    public void Average_is_that_of_shown_frames_whatever_the_games_speed()
    {
        var performance = PerformanceManager.instance;
        performance.StartSteps(performance.PreInitialize());
        Frames(1);
        // A stopped game clock must not matter, and paused frames must not count. The 100 shown
        // frames take 2 seconds, which is 50 per second; with the paused 25 seconds included it
        // would be 200 frames in 27 seconds, about 7.
        Clock.TimeScale = 0;
        Frames(50, 0.02);
        FrameLoop.SetPaused(true);
        Frames(100, 0.25);
        FrameLoop.SetPaused(false);
        Frames(50, 0.02);
        Assert.Equal(50, performance.averageFPS, 1f);
    }

    [Fact]
    public void Long_work_gives_way_once_a_frame()
    {
        var yielder = new TargetFrameRateYielder(10);
        var yields = 0;
        // A thousand steps of a millisecond make one second, or ten frames at the target of 10.
        // Nine is accepted because small rounding errors can push the last yield past the end.
        for (var i = 0; i < 1000; i++)
        {
            Time.Advance(0.001);
            yields += yielder.Check() ? 1 : 0;
        }
        Assert.InRange(yields, 9, 10);
    }

    public override void Dispose()
    {
        QualitySettingsHelper.Reset();
        base.Dispose();
    }
}
