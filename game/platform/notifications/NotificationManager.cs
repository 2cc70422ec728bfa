using Halvix;
using Moonforge.Core;
using Moonforge.Rules;
using Moonforge.Session;

namespace Moonforge.Platform;

/// <summary>Hands reminders to the device, well apart, as far as their conditions and the player allow it.</summary>
public sealed class NotificationManager : BaseManager<NotificationManager>
{
    private const string TYPE_ENABLED_PREFIX = "LocalNotifEnabled__";

    private Routine? m_schedulingPass;
    private bool m_allNotificationsDisabled;

    public NotificationsConfig? config { get; private set; }

    /// <summary>What the device has been told since it last forgot everything.</summary>
    public List<LocalNotificationModel> scheduledNotifications { get; } = [];

    /// <summary>The device doesn't have the whole list yet.</summary>
    public bool isScheduling => m_schedulingPass is { IsEnded: false };

    public IEnumerator<Wait> PreInitialize()
    {
        config = ConfigManager.instance.GetConfig<NotificationsConfig>();
        if (config == null)
        {
            StopSteps();
            yield break;
        }
        m_allNotificationsDisabled = PlayerPrefsManager.instance.disableAllNotifications;
        CancelAllNotifications();
        yield return Wait.NextFrame;
    }

    public bool AreLocalNotificationsEnabled() => PlatformBindings.AreLocalNotificationsEnabled() && !m_allNotificationsDisabled;

    /// <summary>Whoever switches them off wants none of those that are planned already.</summary>
    public void DisableAllNotifications(bool disabled)
    {
        m_allNotificationsDisabled = disabled;
        if (!disabled)
            return;
        m_schedulingPass?.Stop();
        CancelAllNotifications();
    }

    public void RegisterForLocalNotifications()
    {
        if (!AreLocalNotificationsEnabled())
            PlatformBindings.RegisterForLocalNotifications();
    }

    public void ScheduleLocalNotifications(IEnumerable<LocalNotificationModel> notifications, bool cancelScheduledNotifications)
    {
        if (!AreLocalNotificationsEnabled() || config == null)
            return;
        m_schedulingPass?.Stop();
        m_schedulingPass = StartSteps(Schedule(config, [.. notifications.Where(IsAllowed)], cancelScheduledNotifications));
    }

    public bool IsTypeEnabledInitially(LocalNotificationType type) => config?.enabledInitially?.GetValueOrDefault(type, true) ?? true;

    public bool CanDisableType(LocalNotificationType type) => config?.canBeDisabled?.GetValueOrDefault(type, true) ?? true;

    public bool IsTypeEnabled(LocalNotificationType type) =>
        !CanDisableType(type) || PlayerPrefsHelper.GetBool(TYPE_ENABLED_PREFIX + type, IsTypeEnabledInitially(type) ? 1 : 0);

    public void ToggleTypeEnabled(LocalNotificationType type)
    {
        if (CanDisableType(type))
            PlayerPrefsHelper.SetBool(TYPE_ENABLED_PREFIX + type, !IsTypeEnabled(type), saveImmediately: true);
        else
            Log.Warning($"Cannot disable local notif type {type}", this);
    }

    private bool IsAllowed(LocalNotificationModel notification) => PrerequisiteHelper.CheckPrerequisites(
        config!.notificationPrereqsByName?.GetValueOrDefault(notification.name ?? ""));

    /// <summary>Earliest first, one a frame. What would come too soon waits its turn.</summary>
    private IEnumerator<Wait> Schedule(NotificationsConfig settings, List<LocalNotificationModel> notifications, bool cancelScheduled)
    {
        yield return Wait.NextFrame;
        if (cancelScheduled)
        {
            CancelAllNotifications();
            yield return Wait.NextFrame;
        }
        var last = 0;
        foreach (var notification in notifications.OrderBy(notification => notification.fireDate))
        {
            if (settings.testMode)
                notification.fireDate = Clock.UtcNow.ToLocalTime();
            var delay = notification.GetDelay();
            if (delay < 0)
                continue;
            var earliest = last == 0 || settings.queueInterval < 1 ? settings.quietPeriod : last + settings.queueInterval;
            if (delay < earliest)
                notification.fireDate = notification.fireDate.AddSeconds(earliest - delay);
            last = Math.Max(delay, earliest);
            scheduledNotifications.Add(notification);
            PlatformBindings.ScheduleLocalNotification(notification);
            yield return Wait.NextFrame;
        }
    }

    private void CancelAllNotifications()
    {
        scheduledNotifications.Clear();
        PlatformBindings.CancelAllNotifications();
    }
}
