using Moonforge.Platform;

namespace Moonforge.Services;

/// <summary>Writes down what a crash report would say.</summary>
internal sealed class LocalCrashReporter(ServiceLog log) : ICrashReporter
{
    public void Log(string message) => log.Write("crash report", message);

    public void SetKeyValue(string key, string value) => log.Write("crash report", $"{key} = {value}");

    public void SetUserIdentifier(string identifier) => log.Write("crash report", $"user {identifier}");
}
