namespace Moonforge.Platform;

/// <summary>A message that the device shows while the game is closed.</summary>
public sealed class LocalNotificationModel
{
    public LocalNotificationType type;

    /// <summary>Also the key of its conditions.</summary>
    public string? name;

    /// <summary>By the device's own clock.</summary>
    public DateTime fireDate;

    public string message = "";

    /// <summary>Whole seconds from now.</summary>
    public int GetDelay() => (int)Math.Round((fireDate - Clock.UtcNow.ToLocalTime()).TotalSeconds);
}
