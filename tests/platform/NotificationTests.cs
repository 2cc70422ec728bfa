using Halvix;
using Moonforge.Core;
using Moonforge.Engine.Time;
using Moonforge.Platform;
using Moonforge.Rules;
using Moonforge.Tests.Harness;

namespace Moonforge.Tests.Platform;

public sealed class NotificationTests : GameTest
{
    private readonly TestActivity _phone = new();

    public NotificationTests() => PlatformBindings.activity = _phone;

    private static NotificationManager Manager => NotificationManager.instance;

    [Theory]
    [InlineData(600, 300, false, new[] { 800, 60, 700 }, new[] { 600, 900, 1200 })]
    [InlineData(600, 300, false, new[] { 7200, 86400 }, new[] { 7200, 86400 })]
    [InlineData(600, 0, false, new[] { 60, 70, 700, 700 }, new[] { 600, 600, 700, 700 })]
    [InlineData(0, 0, false, new[] { -5, 60 }, new[] { 60 })]
    [InlineData(10, 5, true, new[] { 60, 700, 800 }, new[] { 10, 15, 20 })]
    public void Reminders_keep_their_distance(int quietPeriod, int queueInterval, bool testMode, int[] wanted, int[] planned)
    {
        Open(quietPeriod, queueInterval, testMode);
        Plan([.. wanted.Select(delay => Remind("", delay))]);
        Assert.Equal(planned, _phone.Delays);
    }

    [Fact]
    public void A_reminder_comes_only_if_its_conditions_and_the_player_allow_it()
    {
        Open();
        Plan(Remind("Never", 60), Remind("Always", 60), Remind(null, 60));
        Assert.Equal(["Always", ""], _phone.Reminders.Select(reminder => reminder.Text));

        Manager.DisableAllNotifications(true);
        Assert.Empty(_phone.Reminders);
        Plan(Remind("Always", 60));
        Assert.Empty(_phone.Reminders);
    }

    public override void Dispose()
    {
        PlatformBindings.activity = null;
        base.Dispose();
    }

    private static LocalNotificationModel Remind(string? name, int delay) =>
        new() { name = name, message = name ?? "", fireDate = Clock.UtcNow.ToLocalTime().AddSeconds(delay) };

    private void Open(int quietPeriod = 0, int queueInterval = 0, bool testMode = false)
    {
        var config = ConfigManager.instance.GetConfig<NotificationsConfig>()!;
        (config.quietPeriod, config.queueInterval, config.testMode) = (quietPeriod, queueInterval, testMode);
        config.notificationPrereqsByName = new() { ["Never"] = [new DisabledPrerequisite()] };
        Manager.StartSteps(Manager.PreInitialize());
        Frames(2);
    }

    private void Plan(params LocalNotificationModel[] reminders)
    {
        Manager.ScheduleLocalNotifications(reminders, cancelScheduledNotifications: true);
        // The clock stands still meanwhile.
        Frames(10, 0);
    }
}
