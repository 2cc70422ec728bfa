using Moonforge.Engine.Logging;
using Moonforge.Platform;

namespace Moonforge.Services;

/// <summary>
/// Writes a report when something of the program fails: what it was, whose game, and what happened last. The stack stands
/// in the program's own log.
/// </summary>
internal sealed class LocalCrashReporter : ICrashReporter, IDisposable
{
    private const int LastLines = 10;

    private readonly ServiceLog _log;
    private readonly Lock _lock = new();
    private readonly Dictionary<string, string> _keys = [];
    private readonly Queue<string> _lines = [];
    private readonly HashSet<string> _reported = [];

    public LocalCrashReporter(ServiceLog log)
    {
        _log = log;
        Engine.Logging.Log.Written += OnWritten;
    }

    public void Dispose() => Engine.Logging.Log.Written -= OnWritten;

    public void Log(string message)
    {
        lock (_lock)
        {
            _lines.Enqueue(message);
            if (_lines.Count > LastLines)
                _lines.Dequeue();
        }
    }

    public void SetKeyValue(string key, string value)
    {
        lock (_lock)
            _keys[key] = value;
    }

    public void SetUserIdentifier(string identifier) => SetKeyValue("user", identifier);

    public void SetUserName(string name) => SetKeyValue("name", name);

    public void SetUserEmail(string email) { }

    public void SetDebugMode(bool isOn) { }

    public void RecordCustomException(string name, string reason, string stackTrace) => Report($"{name}: {reason}");

    /// <summary>Other threads fail too. What fails in every frame is told once.</summary>
    private void OnWritten(LogEntry entry)
    {
        lock (_lock)
        {
            if (entry.Type == LogType.Exception && _reported.Add(entry.Message))
                Report(entry.Message);
        }
    }

    private void Report(string failure)
    {
        lock (_lock)
            _log.Write("crash report", $"{failure} ({string.Join(", ", _keys.Select(key => $"{key.Key} {key.Value}").Concat(_lines))})");
    }
}
