using Moonforge.Rules;

namespace Moonforge.Trophies;

/// <summary>The trophies of the mode that is played, by name and by type.</summary>
public sealed partial class TrophyManager
{
    private static readonly List<string> s_trophyTypes =
        [TrophyType.TROPHY, TrophyType.DAILY, TrophyType.USER_EVENT_ACHIEVEMENT, TrophyType.QUEST];

    /// <summary>In the order of the files.</summary>
    public OrderedDictionary<string, ITrophyConfig> trophyConfigsByName { get; } = [];

    public OrderedDictionary<string, List<ITrophyConfig>> trophyConfigsByType { get; } = [];

    public List<string> GetTrophyTypes() => s_trophyTypes;

    public ITrophyConfig? GetTrophyConfig(string? trophyName)
    {
        if (string.IsNullOrEmpty(trophyName) || trophyConfigsByName.Count == 0)
            Log.Warning("Trophy configs are null.", this);
        else if (trophyConfigsByName.TryGetValue(trophyName, out var trophyConfig))
            return trophyConfig;
        else
            Log.Warning($"Cannot find trophy config for {trophyName}.", this);
        return null;
    }

    public List<ITrophyConfig>? GetTrophyConfigsByType(string? trophyType)
    {
        if (!string.IsNullOrEmpty(trophyType))
            return trophyConfigsByType.GetValueOrDefault(trophyType);
        Log.Warning("Trophy type is null.", this);
        return null;
    }

    public bool HasTrophies(string trophyType) => GetTrophyConfigsByType(trophyType) is { Count: > 0 };

    public string? GetTrophyType(string? trophyName) => GetTrophyConfig(trophyName)?.GetTrophyType();

    public int GetMaxTier(string? trophyName)
    {
        var trophyConfig = GetTrophyConfig(trophyName);
        if (trophyConfig == null)
            Log.Warning("Trophy config is null", this);
        return trophyConfig?.GetMaxTier() ?? 0;
    }

    public bool CheckPrerequisitesForTrophy(string? trophyName) => IsOffered(GetTrophyConfig(trophyName));

    public void AddTrophyConfigs(IEnumerable<ITrophyConfig> trophyConfigs)
    {
        foreach (var trophyConfig in trophyConfigs)
            AddTrophyConfig(trophyConfig);
    }

    /// <summary>The first one of a name holds it, yet all stand in the list of their type.</summary>
    public void AddTrophyConfig(ITrophyConfig? trophyConfig)
    {
        if (trophyConfig?.CheckSanity() != true)
            return;
        var trophyName = trophyConfig.GetName();
        if (!trophyConfigsByName.TryAdd(trophyName, trophyConfig))
            Log.Warning("Duplicate trophy name " + trophyName, this);
        if (string.IsNullOrEmpty(trophyConfig.GetTrophyType()))
        {
            Log.Warning("Trophy config is missing type " + trophyName, this);
            return;
        }
        if (!trophyConfigsByType.TryGetValue(trophyConfig.GetTrophyType(), out var ofType))
            trophyConfigsByType[trophyConfig.GetTrophyType()] = ofType = [];
        if (!ofType.Contains(trophyConfig))
            ofType.Add(trophyConfig);
    }

    public void RemoveTrophyConfigs(IEnumerable<ITrophyConfig> trophyConfigs)
    {
        foreach (var trophyConfig in trophyConfigs)
            RemoveTrophyConfig(trophyConfig);
    }

    public void RemoveTrophyConfig(ITrophyConfig trophyConfig)
    {
        trophyConfigsByName.Remove(trophyConfig.GetName());
        trophyConfigsByType.GetValueOrDefault(trophyConfig.GetTrophyType())?.Remove(trophyConfig);
    }

    private void ClearConfigs()
    {
        m_isConfigComplete = false;
        m_intervalTimer = 0;
        trophyConfigsByName.Clear();
        trophyConfigsByType.Clear();
        achievedTrophyCountsByType.Clear();
        claimedTrophyCountsByType.Clear();
        maxTrophyCountsByType.Clear();
        newTrophiesByName.Clear();
        trophySortOrdersByName.Clear();
    }

    /// <summary>Whether the trophy is there for the player now.</summary>
    private static bool IsOffered(ITrophyConfig? trophyConfig) =>
        trophyConfig != null && PrerequisiteHelper.CheckPrerequisites(trophyConfig.GetPrerequisites());
}
