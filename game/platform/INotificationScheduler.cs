namespace Moonforge.Platform;

/// <summary>The device's own list of messages to show later.</summary>
public interface INotificationScheduler
{
    void CancelAll();

    void Schedule(LocalNotificationModel notification);
}
