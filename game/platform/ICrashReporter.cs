namespace Moonforge.Platform;

/// <summary>Where crash reports are made.</summary>
public interface ICrashReporter
{
    void Log(string message);

    void SetKeyValue(string key, string value);

    void SetUserIdentifier(string identifier);
}
