using Moonforge.Core;
using Moonforge.Engine.Assets;
using Moonforge.LiveOps;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Moonforge.Services;

/// <summary>The makers' letters, each with a gift. Every player gets them some days after the first login.</summary>
public sealed partial class LocalBackend
{
    private const string LettersFile = "data/backend/Letters.json";

    /// <summary>
    /// Puts what is due into the player's inbox. The game writes that back as a whole, so letters only come with a login, and
    /// one that isn't there comes again: the last of its tags tells it from the others.
    /// </summary>
    private void DeliverLetters(string account)
    {
        var now = TimeUtil.GetDeviceTime();
        _database.Execute("INSERT OR IGNORE INTO arrivals VALUES (@0, @1)", account, now);
        var arrival = Convert.ToInt64(_database.Ask("SELECT time FROM arrivals WHERE account = @0", account));
        var text = _database.Ask("SELECT value FROM userData WHERE account = @0 AND key = @1", account, InboxManager.ADMIN_INBOX_KEY) as string;
        try
        {
            var inbox = JObject.Parse(text ?? "{}");
            if (AddLetters(inbox, (now - arrival) / TimeUtil.SECONDS_PER_DAY, now))
                _database.Execute("INSERT OR REPLACE INTO userData (account, key, value) VALUES (@0, @1, @2)", account, InboxManager.ADMIN_INBOX_KEY, inbox.ToString());
        }
        catch (JsonException)
        {
            // A damaged inbox is the game's to deal with, and nobody stays outside for want of a letter.
        }
    }

    /// <summary>Whether there was any that the inbox didn't have.</summary>
    private static bool AddLetters(JObject inbox, long days, int now)
    {
        if (DataFolder.Resolve(LettersFile) is not { } path || !File.Exists(path))
            return false;
        var items = inbox["inboxItems"] as JArray ?? [];
        var due = JArray.Parse(File.ReadAllText(path))
            .Where(letter => letter.Value<int>("day") <= days && !items.Any(item => IsSame(item, letter["item"]!)))
            .Select(letter => letter["item"]!).ToList();
        foreach (var item in due)
        {
            item["awardTimestamp"] = now;
            items.Add(item);
        }
        inbox["inboxItems"] = items;
        return due.Count > 0;
    }

    private static bool IsSame(JToken item, JToken letter) => item["tags"]?.LastOrDefault()?.ToString() == letter["tags"]!.Last!.ToString();
}
