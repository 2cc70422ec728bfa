using Moonforge.Platform;

namespace Moonforge.Services;

/// <summary>
/// Remembers what a crash report would say, and writes it down when there is one. The stack stands in the program's own log.
/// </summary>
internal sealed class LocalCrashReporter(ServiceLog log) : ICrashReporter
{
    private const int LastLines = 10;

    private readonly Dictionary<string, string> _keys = [];
    private readonly Queue<string> _lines = [];

    public void Log(string message)
    {
        _lines.Enqueue(message);
        if (_lines.Count > LastLines)
            _lines.Dequeue();
    }

    public void SetKeyValue(string key, string value) => _keys[key] = value;

    public void SetUserIdentifier(string identifier) => _keys["user"] = identifier;

    public void SetUserName(string name) => _keys["name"] = name;

    public void SetUserEmail(string email) { }

    public void SetDebugMode(bool isOn) { }

    public void RecordCustomException(string name, string reason, string stackTrace) => log.Write(
        "crash report", $"{name}: {reason} ({string.Join(", ", _keys.Select(key => $"{key.Key} {key.Value}").Concat(_lines))})");
}
