using Moonforge.Core;
using Moonforge.Engine.Time;
using Moonforge.Platform;
using Moonforge.Session;
using Moonforge.Tests.Harness;

namespace Moonforge.Tests.Session;

/// <summary>What the device is told to show while the game is closed.</summary>
public sealed class ReminderTests : StartedGameTest, INotificationScheduler
{
    private readonly List<LocalNotificationModel> _reminders = [];

    public ReminderTests() => NotificationManager.scheduler = this;

    [Fact]
    public void Every_save_replaces_the_reminders()
    {
        BeginGame();
        WaitUntil(() => _reminders.Count > 0);
        Assert.Equal([2, 24], _reminders.Select(Hours));

        WaitUntil(() => GameManager.IsReady());
        _reminders.Clear();
        SessionManager.instance.SaveUserImmediately();
        Frames(5);
        Assert.Contains(_reminders, reminder => reminder.name == "Retention_1Day" && Hours(reminder) == 24);
        Assert.All(_reminders, reminder => Assert.DoesNotContain('<', reminder.message));

        PlayerPrefsManager.instance.disableAllNotifications = true;
        Assert.Empty(_reminders);
        SessionManager.instance.SaveUserImmediately();
        Frames(5);
        Assert.Empty(_reminders);
    }

    void INotificationScheduler.CancelAll() => _reminders.Clear();

    void INotificationScheduler.Schedule(LocalNotificationModel notification) => _reminders.Add(notification);

    private static int Hours(LocalNotificationModel reminder) =>
        (int)Math.Round((reminder.fireDate - Clock.UtcNow.ToLocalTime()).TotalHours);
}
