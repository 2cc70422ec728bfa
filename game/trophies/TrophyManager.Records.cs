using Moonforge.Core;
using Moonforge.Session;

namespace Moonforge.Trophies;

/// <summary>How far the player has come with each trophy.</summary>
public sealed partial class TrophyManager
{
    /// <summary>Marks the name of a quest that is put aside so that it can come again.</summary>
    private const string ARCHIVED_TROPHY_SUFFFIX = "__A";

    public Dictionary<string, OrderedDictionary<string, BaseTrophyModel>>? GetTrophies(GameMode gameMode = GameMode.None) =>
        UserManager.instance.GetUser(gameMode) is { } user ? user.trophies ??= [] : null;

    /// <summary>The player's records of a type, in the order in which they began.</summary>
    public OrderedDictionary<string, BaseTrophyModel>? GetTrophiesInType(string? trophyType, GameMode gameMode = GameMode.None) =>
        string.IsNullOrEmpty(trophyType) ? null : GetTrophies(gameMode)?.GetValueOrDefault(trophyType);

    public BaseTrophyModel? GetTrophy(
        string trophyName, string? trophyType, bool createIfEmpty = false, GameMode gameMode = GameMode.None)
    {
        if (string.IsNullOrEmpty(trophyType) || GetTrophies(gameMode) is not { } trophies)
            return null;
        if (!trophies.TryGetValue(trophyType, out var ofType))
            trophies[trophyType] = ofType = [];
        if (!ofType.TryGetValue(trophyName, out var trophy) && createIfEmpty && GetTrophyConfig(trophyName) is { } trophyConfig)
            ofType[trophyName] = trophy = trophyConfig.BuildTrophyModel();
        return trophy;
    }

    public List<string> GetTrophyNamesByType(string trophyType, GameMode gameMode = GameMode.None) =>
        GetTrophiesInType(trophyType, gameMode)?.Keys.ToList() ?? [];

    public int GetAchievedTier(string trophyName, string? trophyType, GameMode gameMode = GameMode.None) =>
        GetTrophy(trophyName, trophyType, gameMode: gameMode)?.achievedTier ?? 0;

    public int GetClaimedTier(string trophyName, string? trophyType, GameMode gameMode = GameMode.None) =>
        GetTrophy(trophyName, trophyType, gameMode: gameMode)?.claimedTier ?? 0;

    public bool IsCompleted(string trophyName, string? trophyType) =>
        GetAchievedTier(trophyName, trophyType) >= GetMaxTier(trophyName);

    public bool AreAllRewardsClaimed(string trophyName, string? trophyType) =>
        GetClaimedTier(trophyName, trophyType) >= GetMaxTier(trophyName);

    public bool HasUnclaimedRewards(string trophyName, string? trophyType) =>
        GetTrophy(trophyName, trophyType) is { } trophy && trophy.claimedTier < trophy.achievedTier;

    public List<string> GetInProgressTrophies(string trophyType) =>
        GetTrophyNamesByType(trophyType).FindAll(trophyName => !IsOver(trophyName, trophyType));

    public List<string> GetCompletedTrophies(string trophyType) =>
        GetTrophyNamesByType(trophyType).FindAll(trophyName => IsOver(trophyName, trophyType));

    public bool HasUnclaimedTrophies(string trophyType) =>
        GetTrophyConfigsByType(trophyType)?.Exists(trophy => HasUnclaimedRewards(trophy.GetName(), trophyType)) == true;

    public void RenameTrophy(string trophyName, string trophyType, string newTrophyName)
    {
        if (GetTrophiesInType(trophyType) is { } ofType && ofType.Remove(trophyName, out var trophy))
            ofType[newTrophyName] = trophy;
    }

    public bool IsArchivedTrophy(string? trophyName) =>
        trophyName?.Contains(ARCHIVED_TROPHY_SUFFFIX, StringComparison.Ordinal) == true;

    private bool IsOver(string trophyName, string trophyType) =>
        IsArchivedTrophy(trophyName) || AreAllRewardsClaimed(trophyName, trophyType);

    /// <summary>Gives the player a record of each trophy, and counts them anew. A quest begins when it is chosen.</summary>
    private void BeginTrophies(string trophyType)
    {
        var (achieved, claimed, max) = (0, 0, 0);
        foreach (var trophyConfig in trophyConfigsByType[trophyType].Where(IsOffered))
        {
            var trophy = GetTrophy(trophyConfig.GetName(), trophyType, createIfEmpty: trophyType != TrophyType.QUEST);
            achieved += trophy?.achievedTier ?? 0;
            claimed += trophy?.claimedTier ?? 0;
            max += trophyConfig.GetMaxTier();
        }
        // Quests that were put aside are reached and paid.
        var archived = GetTrophyNamesByType(trophyType).Count(IsArchivedTrophy);
        SetAchievedTrophyCount(trophyType, achieved + archived);
        SetClaimedTrophyCount(trophyType, claimed + archived);
        SetMaxTrophyCount(trophyType, max);
    }
}
