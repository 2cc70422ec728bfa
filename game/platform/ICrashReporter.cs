/*
 * Lets CrashlyticsManager pass on log lines, details of the player and exceptions without knowing
 * the service that takes them.
 */
namespace Moonforge.Platform;

/// <summary>Where crash reports are made.</summary>
public interface ICrashReporter
{
    void Log(string message);

    void SetKeyValue(string key, string value);

    void SetUserIdentifier(string identifier);

    void SetUserName(string name);

    void SetUserEmail(string email);

    void SetDebugMode(bool isOn);

    void RecordCustomException(string name, string reason, string stackTrace);
}
