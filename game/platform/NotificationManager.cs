/*
 * Filters reminders and gives the allowed ones to the device's scheduler. PreInitialize has to
 * load the config first; without it, without a scheduler, or with notifications turned off,
 * ScheduleLocalNotifications does nothing.
 */
using Moonforge.Core;
using Moonforge.Rules;
using Moonforge.Session;

namespace Moonforge.Platform;

/// <summary>Hands reminders to the device, as far as their conditions and the player allow it.</summary>
public sealed class NotificationManager : BaseManager<NotificationManager>
{
    /// <summary>The program sets one; without it nothing is shown.</summary>
    public static INotificationScheduler? scheduler { get; set; }

    public NotificationsConfig? config { get; private set; }

    public IEnumerator<Wait> PreInitialize()
    {
        config = ConfigManager.instance.GetConfig<NotificationsConfig>();
        yield return Wait.NextFrame;
    }

    public bool AreLocalNotificationsEnabled() => scheduler != null && !PlayerPrefsManager.instance.disableAllNotifications;

    /// <summary>
    /// Clears what is already scheduled; the setting that holds back new reminders is read from
    /// PlayerPrefsManager and not changed here.
    /// </summary>
    public void DisableAllNotifications(bool disable)
    {
        if (disable)
            scheduler?.CancelAll();
    }

    public void ScheduleLocalNotifications(IEnumerable<LocalNotificationModel> notifications, bool cancelScheduledNotifications)
    {
        if (!AreLocalNotificationsEnabled() || config == null)
            return;
        // Cancelling has to come first, or it would take the new reminders along.
        if (cancelScheduledNotifications)
            scheduler!.CancelAll();
        foreach (var notification in notifications.Where(IsAllowed))
            scheduler!.Schedule(notification);
    }

    /// <summary>
    /// Conditions are found by the reminder's name, with a null name looked up as an empty one.
    /// </summary>
    private bool IsAllowed(LocalNotificationModel notification) => PrerequisiteHelper.CheckPrerequisites(
        config!.notificationPrereqsByName?.GetValueOrDefault(notification.name ?? ""));
}
