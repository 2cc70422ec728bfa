/*
 * Passes log lines, details of the player and exceptions on to the crash reporter. Each of these
 * calls asks GetReporter first and does nothing when it gets null. Initialize has to run before
 * them, as calls made earlier are dropped with a warning, not kept for later.
 */
using Halvix;
using Moonforge.Core;
using Newtonsoft.Json.Linq;

namespace Moonforge.Platform;

/// <summary>Tells the crash reporter what a report should say of the player and of what happened last.</summary>
public sealed class CrashlyticsManager : BaseManager<CrashlyticsManager>
{
    /// <summary>The program sets one; without it nothing is reported.</summary>
    public static ICrashReporter? reporter { get; set; }

    public bool initialized { get; private set; }

    public bool enableInEditor { get; private set; }

    public void Initialize()
    {
        if (initialized)
            return;
        var environment = EnvironmentManager.instance.GetConfigValue("crashlytics");
        // The logger's full name is needed, because Log alone means this class's own method.
        if (environment == null)
            Engine.Logging.Log.Warning("Failed to load crashlytics environment config.", this);
        // A missing config or value counts as false, which matters in the editor only; elsewhere
        // reports go out all the same.
        enableInEditor = environment?["enableInEditor"]?.Value<bool>() ?? false;
        initialized = true;
    }

    public void Log(string message) => GetReporter()?.Log(message);

    public void SetKeyValue(string key, string value) => GetReporter()?.SetKeyValue(key, value);

    public void SetUserIdentifier(string identifier) => GetReporter()?.SetUserIdentifier(identifier);

    public void SetUserName(string name) => GetReporter()?.SetUserName(name);

    public void SetUserEmail(string email) => GetReporter()?.SetUserEmail(email);

    public void SetDebugMode(bool isOn) => GetReporter()?.SetDebugMode(isOn);

    public void RecordCustomException(string name, string reason, string stackTrace) =>
        GetReporter()?.RecordCustomException(name, reason, stackTrace);

    private ICrashReporter? GetReporter()
    {
        if (!initialized)
            Engine.Logging.Log.Warning($"{nameof(CrashlyticsManager)} is not initialized yet.", this);
        // In the editor with enableInEditor false this gives null even when a reporter is set.
        return initialized && (!PlatformUtil.isEditor || enableInEditor) ? reporter : null;
    }
}
