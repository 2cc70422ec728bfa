using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Platform;
using Moonforge.Rules;
using Moonforge.Tutorials;
using Moonforge.Views;

namespace Moonforge.Session;

/// <summary>Smaller things that others ask of the session.</summary>
public sealed partial class SessionManager
{
    /// <summary>The content gate's counter once a start had all content.</summary>
    private const int DLC_GATE_PASSED = 2;

    /// <summary>Counts that last as long as the program runs.</summary>
    private readonly Dictionary<string, int> sessionCounters = [];

    public int GetSessionCounter(string? counterName) => sessionCounters.GetValueOrDefault(counterName ?? "");

    public void SetSessionCounter(string? counterName, int counterValue)
    {
        if (!string.IsNullOrEmpty(counterName))
            sessionCounters[counterName] = counterValue;
    }

    public void IncrementSessionCounter(string? counterName) => SetSessionCounter(counterName, GetSessionCounter(counterName) + 1);

    public string? GetDisplayName() => PlayFabManager.instance.accountInfo?.DisplayName;

    public bool HasDisplayName() => !string.IsNullOrEmpty(GetDisplayName());

    /// <summary>Keeps the name on the backend equal to the publisher account's. A guest keeps the name it has.</summary>
    public void UpdateDisplayName()
    {
        var backend = PlayFabManager.instance;
        if (backend.accountInfo is { PivoraUserName: { Length: > 0 } userName } account && account.DisplayName != userName)
            backend.StartSteps(backend.UpdateUserTitleDisplayName(userName, OnUpdateDisplayNameResult));
    }

    public void OnUpdateDisplayNameResult(string displayName)
    {
        if (PlayFabManager.instance.accountInfo is { } account)
            account.DisplayName = displayName;
    }

    /// <summary>Invites the player to sign in, which also gives a name.</summary>
    public void DisplayUpdateDisplayNameConfirmationDialog() => DialogHelper.DisplayNarratorConfirmDialog(new()
    {
        messageText = LocalizationManager.instance.GetPrefixedText("ConfirmMessage_", "UpdateDisplayName"),
        acceptButtonIconSprite = SpriteManager.instance.LoadSprite("pivora_button"),
        narratorOptions = CommonNarrator.OSMER_NEUTRAL,
        acceptButtonCallback = PivoraManager.instance.ShowRegistrationBox,
    });

    /// <summary>Whether the backend lets experiments run. It does unless it says no.</summary>
    public bool IsRemoteABTestingEnabled()
    {
        var titleData = PlayFabManager.instance.titleData;
        return !PlayFabManager.instance.IsEnabled()
            || !bool.TryParse(titleData?.GetValueOrDefault("EnableRemoteABTesting"), out var isEnabled)
            || isEnabled;
    }

    public List<IPrerequisite>? GetDLCGatePrerequisites() => GetConfig()?.fullDLCGatePrereqs;

    public bool ShouldSendDLCGateLogs() => GetConfig()?.sendDLCGateLogs ?? false;

    public void LogDLCGateMessage(string stackTrace, Dictionary<string, string>? extraFields)
    {
        var content = AssetBundleManager.instance;
        var fields = new Dictionary<string, string>
        {
            ["DLC_Counter"] = content.GetDLCGateCounter().ToString(),
            ["SessionID"] = sessionId,
            ["PlayfabID"] = PlayFabManager.instance.playFabId ?? "",
            ["AllBundlesLoaded"] = content.AreAllBundlesLoaded().ToString(),
            ["DLCGatePrereqs"] = JsonUtil.SerializeObjectIndented(GetDLCGatePrerequisites()),
        };
        foreach (var (name, value) in extraFields ?? [])
            fields[name] = value;
        LogManager.instance.SendLog("DLCGateLog", stackTrace, LogType.Info, fields);
    }

    /// <summary>Notes when a player first started with all of the content.</summary>
    public void RecordFirstSessionWithFullDLC(string origin)
    {
        var state = AssetBundleManager.instance.AreAllBundlesLoaded() ? RecordFullDLC(origin)
            : PrerequisiteHelper.CheckPrerequisites(GetDLCGatePrerequisites())
                ? "Failed to start session with all asset bundles; DLC gate prereqs are met"
                : "Failed to start session with all asset bundles; prereqs not met";
        if (ShouldSendDLCGateLogs())
            LogDLCGateMessage(Environment.StackTrace, new() { ["State"] = state });
    }

    private string RecordFullDLC(string origin)
    {
        var content = AssetBundleManager.instance;
        var isFirst = content.GetDLCGateCounter() < DLC_GATE_PASSED;
        var player = isFirst ? "Existing player" : "New player";
        AnalyticsHelper.TrackTutorialEvent(
            "DLC_Gate",
            $"{(origin == "" ? "Unknown Origin" : origin)}; {player} full DLC download on Session Id : {sessionId}",
            step: 2,
            isFinal: true);
        if (!isFirst)
            return "Full DLC Download following session";
        content.SetDLCGateCounter(DLC_GATE_PASSED);
        return "Full DLC Download same session";
    }
}
