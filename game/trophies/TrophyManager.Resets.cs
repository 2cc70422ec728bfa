namespace Moonforge.Trophies;

/// <summary>Takes records back, puts them aside, and mends those whose trophy is gone.</summary>
public sealed partial class TrophyManager
{
    private const int MAX_TROPHIES_TO_ARCHIVE = 1000;

    /// <summary>Begins a trophy anew, or takes its record away.</summary>
    /// <param name="trophyName">The trophy.</param>
    /// <param name="trophyType">Its type.</param>
    /// <param name="removeModel">Without it the record stays, at tier 0.</param>
    /// <param name="archive">The record goes on counting, under another name.</param>
    public void ResetTrophy(string trophyName, string trophyType, bool removeModel, bool archive)
    {
        if (GetTrophy(trophyName, trophyType) is not { } trophy)
            return;
        if (!removeModel)
        {
            trophy.achievedTier = trophy.claimedTier = 0;
            return;
        }
        trophyConfigsByName.GetValueOrDefault(trophyName)?.OnTrophyModelDelete(trophy);
        var ofType = GetTrophiesInType(trophyType)!;
        if (!archive)
            ofType.Remove(trophyName);
        else if (FindArchiveName(trophyName, ofType) is { } archiveName)
            RenameTrophy(trophyName, trophyType, archiveName);
    }

    public void ResetAllTrophies(string trophyType, bool removeModel)
    {
        if (GetTrophyConfigsByType(trophyType) is not { } trophyConfigs)
            return;
        foreach (var trophyConfig in trophyConfigs)
            ResetTrophy(trophyConfig.GetName(), trophyType, removeModel, archive: false);
        // Those that were put aside go too, or the next crater would count them.
        if (removeModel)
            GetTrophyNamesByType(trophyType).FindAll(IsArchivedTrophy).ForEach(name => GetTrophiesInType(trophyType)!.Remove(name));
        SetAchievedTrophyCount(trophyType, 0);
        SetClaimedTrophyCount(trophyType, 0);
        SetMaxTrophyCount(trophyType, trophyConfigs.Where(IsOffered).Sum(trophyConfig => trophyConfig.GetMaxTier()));
        trophiesUpdatedEvent.Raise(trophyType);
    }

    public void RemoveAllTrophyModels(string trophyType)
    {
        foreach (var trophyName in GetTrophyNamesByType(trophyType))
            ResetTrophy(trophyName, trophyType, removeModel: true, archive: false);
        trophiesUpdatedEvent.Raise(trophyType);
    }

    /// <summary>
    /// Hands the record of a trophy that is gone to one of its type whose name begins alike, or takes it away. The record
    /// that is there already stays.
    /// </summary>
    public void CleanupInvalidTrophies()
    {
        // One file that can't be read would cost the player all that is in it.
        if (!m_isConfigComplete)
            return;
        foreach (var trophyType in s_trophyTypes)
        {
            foreach (var trophyName in GetTrophyNamesByType(trophyType))
            {
                if (!IsArchivedTrophy(trophyName) && GetTrophyConfig(trophyName) == null)
                    CleanupInvalidTrophy(trophyName, trophyType);
            }
        }
    }

    private void CleanupInvalidTrophy(string trophyName, string trophyType)
    {
        var prefix = trophyName[..(trophyName.LastIndexOf('_') is var end and >= 0 ? end : trophyName.Length)];
        var heir = trophyConfigsByName.Values.FirstOrDefault(trophyConfig =>
            trophyConfig.GetTrophyType() == trophyType && trophyConfig.GetName().StartsWith(prefix, StringComparison.Ordinal));
        if (heir == null || GetTrophy(heir.GetName(), trophyType) != null)
        {
            ResetTrophy(trophyName, trophyType, removeModel: true, archive: false);
            Log.Info("Removing invalid trophy: " + trophyName, this);
            return;
        }
        RenameTrophy(trophyName, trophyType, heir.GetName());
        heir.OnTrophyModelRename(GetTrophy(heir.GetName(), trophyType)!, trophyName, heir.GetName());
        Log.Info($"Renaming trophy: {trophyName} => {heir.GetName()}", this);
    }

    private static string? FindArchiveName(string trophyName, OrderedDictionary<string, BaseTrophyModel> ofType) =>
        Enumerable.Range(0, MAX_TROPHIES_TO_ARCHIVE)
            .Select(number => FormattableString.Invariant($"{trophyName}{ARCHIVED_TROPHY_SUFFFIX}{number}"))
            .FirstOrDefault(name => !ofType.ContainsKey(name));
}
