using Moonforge.Engine.Time;
using Moonforge.Platform;

namespace Moonforge.Tests.Harness;

/// <summary>A phone that keeps its reminders, for a test to read.</summary>
internal sealed class TestActivity : INativeObject
{
    public List<(string Text, DateTime Time)> Reminders { get; } = [];

    /// <summary>When the reminders come, in seconds from now.</summary>
    public IEnumerable<int> Delays => Reminders.Select(reminder => (int)Math.Round((reminder.Time - Clock.UtcNow).TotalSeconds));

    public object? Call(string method, params object?[] arguments)
    {
        if (method == "ScheduleLocalNotification")
            Reminders.Add(((string)arguments[0]!, Clock.UtcNow.AddSeconds((int)arguments[1]!)));
        else if (method == "ClearAllLocalNotifications")
            Reminders.Clear();
        return null;
    }
}
