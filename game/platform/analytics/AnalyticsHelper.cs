using Moonforge.Economy;
using Moonforge.Trophies;

namespace Moonforge.Platform;

/// <summary>Sends records to the publisher's analytics, in order, as soon as its platform is ready.</summary>
public static partial class AnalyticsHelper
{
    public const string NAV_ACTION_DISMISSED = "dismissed";
    public const string NAV_ACTION_CLICKED = "clicked";
    public const string NAV_ACTION_IMPRESSION = "impression";

    private static readonly Queue<(string table, Dictionary<string, object?> data)> m_queuedEvents = [];

    public static void TrackEvent(string tableName, Dictionary<string, object?>? data) => TrackEvent(new AnalyticsEvent(tableName, data));

    public static void TrackEvent(AnalyticsEvent record)
    {
        m_queuedEvents.Enqueue((record.tableName, record.PackData()));
        while (PivoraManager.instance.IsReady() && m_queuedEvents.TryDequeue(out var next))
            PivoraManager.instance.AddAnalyticsEvent(next.table, next.data);
    }

    public static void TrackFPSEvent(string eventType, string minFPS, string avgFPS) => TrackEvent("fps", new()
    {
        ["event"] = eventType,
        ["avg_fps"] = avgFPS,
        ["min_fps"] = minFPS,
    });

    public static void TrackNavActionEvent(
        string? origin, string? navElementName, string? subNavElementName, string result, string? content = null) =>
        TrackEvent("nav_actions", new()
        {
            ["origin"] = origin,
            ["nav_element_name"] = navElementName,
            ["sub_nav_element_name"] = subNavElementName,
            ["result"] = result,
            ["nav_element_content"] = content,
        });

    public static void TrackTutorialEvent(string type, string description, int step, bool isFinal) => TrackEvent("tutorial_step_ends", new()
    {
        ["tutorial_type"] = type,
        ["description"] = description,
        ["step_number"] = step,
        ["is_final"] = isFinal,
    });

    public static void TrackErrorEvent(string category, string message) =>
        TrackEvent("error", new() { ["category"] = category, ["message"] = message });

    /// <summary>Tells how far a quest is.</summary>
    public static void TrackQuestEvent(string type, BaseQuestTrophyConfig? questConfig)
    {
        string? id = null, description = null;
        questConfig?.GetIdAndDescription(out id, out description);
        TrackEvent("task_completes", new()
        {
            ["task_type"] = type,
            ["task_id"] = id,
            ["task_description"] = description,
        });
    }

    /// <summary>Tells the attribution service of a milestone, if it wants to know.</summary>
    public static void TrackCPEEvent(string eventName)
    {
        if (PivoraManager.instance.GetCPETokenForEvent(eventName) is { Length: > 0 } token)
            PivoraManager.instance.AddAnalyticsEvent(token, null);
    }

    public static void TrackAppInitialized() => PivoraManager.instance.SubmitStat("loaded", 1);

    /// <summary>What analytics call a resource; empty for one whose changes aren't told.</summary>
    public static string GetStatKeyForResourceName(string resourceName) => resourceName switch
    {
        ResourceName.WORKERS => "soft_currency",
        ResourceName.PREMIUM => "hard_currency",
        "Event" => "event_currency",
        _ => "",
    };
}
