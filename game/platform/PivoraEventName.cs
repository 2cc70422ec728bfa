/*
 * Holds the event names as the platform spells them; the values must match its strings exactly, or
 * a comparison with a received event fails.
 */
namespace Moonforge.Platform;

/// <summary>What the publisher's platform tells the game.</summary>
public static class PivoraEventName
{
    public const string GAME_AUTH_TOKEN_CHANGED = "QIRO_API_EVENT_GAME_AUTH_TOKEN_CHANGED";
    public const string OPENING_PANEL = "QIRO_API_EVENT_OPENING_PIVORA";
    public const string CLOSED_PANEL = "QIRO_API_EVENT_CLOSED_PIVORA";
    public const string RESOURCES_UPDATED = "QIRO_API_EVENT_SWRVE_RESOURCES_UPDATED";
    public const string SERVICE_UNAVAILABLE = "QIRO_API_EVENT_SERVICE_UNAVAILABLE";
}
