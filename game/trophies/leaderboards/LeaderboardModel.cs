using Moonforge.Core;
using Moonforge.Session;

namespace Moonforge.Trophies;

/// <summary>What was last read of a leaderboard: its top, and the places around the player.</summary>
public class LeaderboardModel(string name) : BaseModel
{
    public string name { get; } = name;

    public List<LeaderboardEntryModel>? globalEntries { get; private set; }

    public List<LeaderboardEntryModel>? aroundPlayerEntries { get; private set; }

    /// <summary>The player's own place, if the last answer had it.</summary>
    public LeaderboardEntryModel? currentUserEntry { get; private set; }

    public void SetGlobalEntries(List<LeaderboardEntryModel>? entries)
    {
        if (entries == null)
            Log.Warning("Cannot set global entries; value is null.");
        else
            globalEntries = entries;
    }

    public void SetAroundPlayerEntries(List<LeaderboardEntryModel>? entries)
    {
        if (entries == null)
        {
            Log.Warning("Cannot set around player entries; value is null.");
            return;
        }
        aroundPlayerEntries = entries;
        currentUserEntry = entries.Find(entry => entry.playFabId == PlayFabManager.instance.playFabId);
        if (currentUserEntry == null)
            Log.Warning("Failed to find current user entry in leaderboard.");
    }
}
