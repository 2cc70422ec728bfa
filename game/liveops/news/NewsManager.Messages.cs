/*
 * Decides which messages are due, from their conditions and the time since the player last saw
 * them. ShouldShowMessage is the test for both the dialog's messages and the roadside ones.
 * SetUserHasSeenMessage stores the server time in a user timer named after the message ID, and
 * GetTimeSinceSeen reads it back.
 */
using Moonforge.Core;
using Moonforge.Rules;
using Moonforge.Session;
using Moonforge.Shop;
using Moonforge.Views;

namespace Moonforge.LiveOps;

/// <summary>Which messages are news to the player.</summary>
public sealed partial class NewsManager
{
    private const string USER_NEWS_MESSAGE_SEEN_TIME_KEY_PREFIX = "NewsMessageSeenTime_";

    public bool HasMessages() => messages.Count > 0;

    public bool ShouldShowMessage(NewsMessageConfig? message)
    {
        // Without a config nothing is due, as the default waiting time is part of it.
        if (message == null || config == null || LeadsNowhere(message) || !PrerequisiteHelper.CheckPrerequisites(message.prereqs))
            return false;
        // With a default of 3600 and 0 in the message, a look 3600 seconds ago still hides it and
        // one 3601 seconds ago doesn't.
        var repeat = message.timeToRepeatSeconds >= 1 ? message.timeToRepeatSeconds : config.defaultTimeToRepeatSeconds;
        return repeat < GetTimeSinceSeen(message);
    }

    /// <summary>Null when there is nothing new.</summary>
    public List<NewsMessageConfig>? GetMessagesToShow() => messages.FindAll(ShouldShowMessage) is { Count: > 0 } due ? due : null;

    /// <summary>
    /// Takes the first due message in the order of the payload, or null.
    /// </summary>
    public NewsMessageConfig? GetCrossPromotionMessageToShow() => crossPromotionMessages.Find(ShouldShowMessage);

    public void SetUserHasSeenMessage(NewsMessageConfig message)
    {
        if (GetUserBlobTimestampKeyForMessage(message) is { } key)
            UserManager.instance.SetTimer(key, TimeManager.instance.GetServerTime(), GameMode.Default);
        else
            Log.Warning("Cannot set News Message Seen time, the generated key is null", this);
    }

    /// <summary>The shop isn't open to everybody.</summary>
    private static bool LeadsNowhere(NewsMessageConfig message) =>
        ShopCategory.Contains(message.deepLinkTarget) && !DeepLinkHelper.CanLinkToShop();

    private int GetTimeSinceSeen(NewsMessageConfig message)
    {
        if (GetUserBlobTimestampKeyForMessage(message) is { } key)
            return TimeManager.instance.GetServerTime() - UserManager.instance.GetTimer(key, GameMode.Default);
        Log.Warning("Cannot retrieve message time last seen, generated key is null", this);
        // Zero seconds don't exceed a waiting time of zero or more, so a message without an ID
        // isn't due.
        return 0;
    }

    /// <summary>
    /// The ID is what ties a message to its stored time; under a new ID the old time is no longer
    /// found.
    /// </summary>
    private string? GetUserBlobTimestampKeyForMessage(NewsMessageConfig message)
    {
        if (!string.IsNullOrEmpty(message.messageID))
            return USER_NEWS_MESSAGE_SEEN_TIME_KEY_PREFIX + message.messageID;
        Log.Warning("GetUserBlobTimestampKeyForMessage received invalid or null message", this);
        return null;
    }

    /// <summary>Forgets when messages were seen that nobody tells any more.</summary>
    private void TrimSeenTimes()
    {
        if (UserManager.instance.GetUser(GameMode.Default)?.timers is not { } timers)
            return;
        // Roadside messages are stamped as well once they open as a page, so the keys of both
        // lists must be kept.
        var known = messages.Concat(crossPromotionMessages).Select(message => USER_NEWS_MESSAGE_SEEN_TIME_KEY_PREFIX + message.messageID).ToHashSet();
        // The keys are gathered before the first one goes, so nothing is removed from the timers
        // while they are being walked.
        foreach (var key in timers.Keys.Where(key => key.Contains(USER_NEWS_MESSAGE_SEEN_TIME_KEY_PREFIX) && !known.Contains(key)).ToList())
            timers.Remove(key);
    }
}
