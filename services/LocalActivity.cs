using System.Globalization;
using Moonforge.Engine.Assets;
using Moonforge.Engine.Time;
using Moonforge.Platform;

namespace Moonforge.Services;

/// <summary>
/// Does what the game asks of a phone, as far as a desktop can. It shows no messages; those that a phone would show from
/// now on are written down when the program ends.
/// </summary>
internal sealed class LocalActivity(ServiceLog log) : INativeObject, IDisposable
{
    private readonly List<(DateTime Time, string Text)> _reminders = [];

    public object? Call(string method, params object?[] arguments)
    {
        switch (method)
        {
            case "ScheduleLocalNotification":
                _reminders.Add((Clock.UtcNow.ToLocalTime().AddSeconds((int)arguments[1]!), (string)arguments[0]!));
                return null;
            case "ClearAllLocalNotifications":
                _reminders.Clear();
                return null;
            case "GetTotalBytesAvailable":
                return new DriveInfo(UserFolder.Root).AvailableFreeSpace;
            default:
                return null;
        }
    }

    public void Dispose()
    {
        foreach (var (time, text) in _reminders)
            log.Write("reminder", $"{time.ToString("ddd d MMM HH:mm", CultureInfo.InvariantCulture)} {text}");
    }
}
