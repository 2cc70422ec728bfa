using System.Reflection;
using Moonforge.Platform;

namespace Halvix;

/// <summary>What only the device can do: messages while the game is closed, its game service, its storage.</summary>
public static class PlatformBindings
{
    /// <summary>The game's own part on the device; the program sets one. Without it nothing happens.</summary>
    public static INativeObject? activity { get; set; }

    public static string GetBundleIdentifier() => "moonforge";

    public static string GetBundleVersion() =>
        typeof(PlatformBindings).Assembly.GetCustomAttribute<AssemblyInformationalVersionAttribute>()?.InformationalVersion.Split('+')[0] ?? "0";

    public static bool AreLocalNotificationsEnabled() => activity != null;

    /// <summary>Phones like this one ask nobody.</summary>
    public static void RegisterForLocalNotifications() { }

    public static void RegisterForPushNotifications() { }

    /// <summary>What several programs of one maker share. Phones like this one share nothing.</summary>
    public static string? GetSharedKeyValue(string key, string group) => null;

    public static void SetSharedKeyValue(string key, string value, string group) { }

    public static void ScheduleLocalNotification(LocalNotificationModel entry) =>
        activity?.Call("ScheduleLocalNotification", entry.message, entry.GetDelay());

    public static void CancelAllNotifications() => activity?.Call("ClearAllLocalNotifications");

    /// <summary>Signs the player in to the device's game service without asking.</summary>
    public static void AutoAuthenticateGameCenter() => activity?.Call("AuthenticateGCUser");

    public static void PresentGameCenterLogin() => activity?.Call("PresentGameCenterLogin");

    public static void SignOutOfGameCenter() => activity?.Call("SignOutOfGameCenter");

    public static bool IsUserGCConnected() => activity?.Call("IsUserGCConnected") is true;

    public static void ShowGameCenterAchievements() => activity?.Call("ShowAchievements");

    public static void UnlockGameCenterAchievement(string achievementId) => activity?.Call("UnlockAchievement", achievementId);

    public static bool HasStorageAvailableForBytes(long bytes) => activity?.Call("GetTotalBytesAvailable") is long free && free > bytes;
}
