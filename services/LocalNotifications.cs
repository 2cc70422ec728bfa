using System.Globalization;
using Moonforge.Platform;

namespace Moonforge.Services;

/// <summary>Writes down what the device would tell the player later.</summary>
internal sealed class LocalNotifications(ServiceLog log) : INotificationScheduler
{
    public void CancelAll() { }

    public void Schedule(LocalNotificationModel notification) => log.Write(
        "notification", $"{notification.fireDate.ToString("yyyy-MM-dd HH:mm", CultureInfo.InvariantCulture)} {notification.message}");
}
