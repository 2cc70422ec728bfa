using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Engine.Assets;

namespace Moonforge.Trophies;

/// <summary>How trophies look, in which order they stand, and which are new.</summary>
public sealed partial class TrophyManager
{
    /// <summary>Paid by themselves and not looked at since.</summary>
    public Dictionary<string, bool> newTrophiesByName { get; } = [];

    public Dictionary<string, int> trophySortOrdersByName { get; } = [];

    public IObjective? GetTrophyObjective(string trophyName, int tier, GameMode gameMode = GameMode.None) =>
        Ask(trophyName, gameMode, (trophyConfig, trophy) => trophyConfig.GetObjective(tier, trophy));

    public Sprite? GetTrophyIconSprite(string trophyName, int tier, GameMode gameMode = GameMode.None) =>
        Ask(trophyName, gameMode, (trophyConfig, trophy) => trophyConfig.GetIconSprite(tier, trophy));

    public string? LocalizeTrophyName(string trophyName, int tier, GameMode gameMode = GameMode.None) =>
        Ask(trophyName, gameMode, (trophyConfig, trophy) => trophyConfig.LocalizeName(tier, trophy));

    public string? LocalizeTrophyDescription(string trophyName, int tier, GameMode gameMode = GameMode.None) =>
        Ask(trophyName, gameMode, (trophyConfig, trophy) => trophyConfig.LocalizeDescription(tier, trophy));

    public List<IReward>? GetTrophyTierRewards(ITrophyConfig? trophyConfig, int tier, GameMode gameMode = GameMode.None) =>
        trophyConfig?.GetRewards(tier);

    /// <summary>The place in lists, from 1 on: as the record says, else as it stands in the files, quests as they began.</summary>
    public int GetTrophySortOrder(string trophyName)
    {
        if (GetTrophyConfig(trophyName) is not { } trophyConfig)
            return 0;
        if (trophyConfig.GetSortOrder() != 0)
            return trophyConfig.GetSortOrder();
        // Each crater has its quests in an order of its own.
        if (trophyConfig.GetTrophyType() == TrophyType.QUEST)
            return GetTrophyNamesByType(TrophyType.QUEST).IndexOf(trophyName) + 1;
        if (!trophySortOrdersByName.TryGetValue(trophyName, out var sortOrder))
        {
            sortOrder = GetTrophyConfigsByType(trophyConfig.GetTrophyType())!.IndexOf(trophyConfig) + 1;
            trophySortOrdersByName[trophyName] = sortOrder;
        }
        return sortOrder;
    }

    public bool IsNewTrophy(string trophyName) => newTrophiesByName.GetValueOrDefault(trophyName);

    public void SetNewTrophy(string trophyName, bool value)
    {
        if (string.IsNullOrEmpty(trophyName))
            Log.Warning("Failed to add new treophy; trophyName is not set", this);
        else
            newTrophiesByName[trophyName] = value;
    }

    public bool HasNewTrophies(string trophyType) =>
        newTrophiesByName.Any(entry => entry.Value && GetTrophyType(entry.Key) == trophyType);

    /// <summary>Asks a trophy about the player's record, if there is one.</summary>
    private T? Ask<T>(string trophyName, GameMode gameMode, Func<ITrophyConfig, BaseTrophyModel, T?> ask)
        where T : class
    {
        if (GetTrophyConfig(trophyName) is not { } trophyConfig)
        {
            Log.Warning("Trophy config is null", this);
            return null;
        }
        return GetTrophy(trophyName, trophyConfig.GetTrophyType(), gameMode: gameMode) is { } trophy ? ask(trophyConfig, trophy) : null;
    }
}
