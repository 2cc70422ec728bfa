using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Platform;
using Moonforge.Rules;

namespace Moonforge.Session;

/// <summary>When a player may have all the downloaded content, and since when that is so.</summary>
public sealed partial class SessionManager
{
    /// <summary>The content gate's counter once a start had all content.</summary>
    internal const int DLC_GATE_PASSED = 2;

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
            : PrerequisiteHelper.CheckPrerequisites(GetDLCGatePrerequisites()) ? "Failed to start session with all asset bundles; DLC gate prereqs are met"
            : "Failed to start session with all asset bundles; prereqs not met";
        if (ShouldSendDLCGateLogs())
            LogDLCGateMessage(Environment.StackTrace, new() { ["State"] = state });
    }

    private string RecordFullDLC(string origin)
    {
        var content = AssetBundleManager.instance;
        var isFirst = content.GetDLCGateCounter() < DLC_GATE_PASSED;
        // The analytics call a player new who begins with all the content.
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
