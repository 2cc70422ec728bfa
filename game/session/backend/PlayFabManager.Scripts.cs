/*
 * Runs server scripts, renames the player and records player events, along two paths. The display
 * name goes through Send with its own RequestState, so it is retried and a second one is refused
 * while the first is pending. Scripts and events skip Send: StartSteps runs Await on their call,
 * so they get a single attempt and several may be under way at once.
 */
using Halvix;
using Newtonsoft.Json.Linq;

namespace Moonforge.Session;

/// <summary>Server-side scripts, the display name and player events.</summary>
public sealed partial class PlayFabManager
{
    /// <summary>
    /// Made by AddRequest in the constructor, so CancelRequests clears it with the others.
    /// </summary>
    private readonly RequestState m_updateDisplayName;

    /// <summary>
    /// Set by a failed WritePlayerEvent and left alone by one that succeeds.
    /// </summary>
    public PlayFabError? writePlayerEventError { get; private set; }

    /// <summary>Runs a script once. A failure of the script itself is an error too.</summary>
    public void ExecuteCloudScript(
        string functionName, IReadOnlyDictionary<string, object>? parameters,
        Action<JObject?>? successCallback, Action<PlayFabError>? errorCallback) =>
        StartSteps(Await(RunScript<JObject?>(functionName, parameters, result => result ?? []), successCallback, errorCallback));

    /// <summary>Records what the player did.</summary>
    public void WritePlayerEvent(string eventName, Dictionary<string, object>? body = null, DateTime timestamp = default)
    {
        Trace("WritePlayerEvent");
        // Tested before initialized, so an editor without the backend drops events without a
        // warning.
        if (!IsEnabled())
            return;
        if (!initialized)
        {
            Log.Warning($"{nameof(PlayFabManager)} is not initialized yet.", this);
            return;
        }
        // The values below go into the caller's own dictionary if one was passed, and replace
        // entries that have the same keys.
        body ??= [];
        body["Version"] = SystemInfoHelper.bundleVersion;
        body["DeviceModel"] = SystemInfoHelper.deviceModel;
        body["Platform"] = SystemInfoHelper.platform.ToString();
        body["Sandbox"] = "Unknown";
        body["SessionId"] = SessionManager.instance.sessionId;
        StartSteps(Await(client!.WritePlayerEvent(eventName, timestamp, body), null, error =>
        {
            // The attempt is given as 1 because events aren't sent again.
            LogError(error, "WritePlayerEvent", 1);
            writePlayerEventError = error;
        }));
    }

    public IEnumerator<Wait> UpdateUserTitleDisplayName(string newDisplayName, Action<string>? successCallback) => Send(
        m_updateDisplayName, backend => backend.UpdateUserTitleDisplayName(newDisplayName), name => successCallback?.Invoke(name));

    /// <summary>
    /// Looks at the call once a frame until it is done, then runs one of the two callbacks. Either
    /// may be null, and then that outcome goes unreported here.
    /// </summary>
    private static IEnumerator<Wait> Await<T>(BackendCall<T> call, Action<T>? successCallback, Action<PlayFabError>? errorCallback)
    {
        while (!call.isDone)
            yield return Wait.NextFrame;
        if (call.succeeded)
            successCallback?.Invoke(call.result);
        else
            errorCallback?.Invoke(call.error!);
    }

    /// <summary>A script call whose answer is read at once: what can't be read, and what the script says went wrong, fail it.</summary>
    private BackendCall<T> RunScript<T>(
        string functionName, IReadOnlyDictionary<string, object>? parameters, Func<JObject?, object?> read)
    {
        // Returned before there is an answer; the steps started below complete it later, so the
        // caller has to wait for isDone.
        var call = new BackendCall<T>();
        StartSteps(Await(client!.ExecuteCloudScript(functionName, parameters), answer =>
        {
            // A script may fail although the request succeeded, so its own error is tested before
            // its result is read. A reader that returns null is refused too; ExecuteCloudScript
            // avoids that by turning a missing result into an empty object.
            if (answer.Error != null)
                Refuse(answer.Error);
            else if (read(answer.FunctionResult) is T result)
                call.Succeed(result);
            else
                Refuse(new PlayFabError(PlayFabErrorCode.Unknown, $"{functionName} gave no usable answer."));
        }, Refuse));
        return call;

        // Takes failures of the request, the script and the reading alike, so each is logged once
        // and then fails the returned call.
        void Refuse(PlayFabError error)
        {
            LogError(error, "ExecuteCloudScript", 1);
            call.Fail(error);
        }
    }
}
