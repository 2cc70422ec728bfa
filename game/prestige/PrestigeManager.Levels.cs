using Moonforge.Rules;
using Moonforge.Session;

namespace Moonforge.Prestige;

/// <summary>Where the player stands on the road.</summary>
public sealed partial class PrestigeManager
{
    /// <summary>The player's record in the mode that is played; none while there are no craters.</summary>
    public PrestigeModel? GetPrestigeModel()
    {
        if (!IsEnabled())
            return null;
        if (UserManager.instance.GetUser() is { } user)
            return user.prestigeModel ??= new PrestigeModel();
        Log.Warning($"Failed to get {nameof(PrestigeModel)}; user is not set", this);
        return null;
    }

    /// <summary>The player's level, from 1 on; 0 without a record.</summary>
    public int GetTotalPrestigeLevel() => GetPrestigeModel()?.prestigeLevel ?? 0;

    /// <summary>A level by its number, from 1 on.</summary>
    public PrestigeLevelConfig? GetLevelConfig(int prestigeLevel) => GetPrestigeLevelConfigs()?.ElementAtOrDefault(prestigeLevel - 1);

    public List<PrestigeLevelConfig>? GetPrestigeLevelConfigs() => config?.GetPrestigeLevelConfigs();

    public int GetMaxLevels() => GetPrestigeLevelConfigs()?.Count ?? 0;

    public bool IsLastLevel() => GetTotalPrestigeLevel() >= GetMaxLevels();

    public bool IsEndOfContentPrerequisite() => GetPrestigeLevelConfigs() != null && IsLastLevel();

    /// <summary>The last level that ends the road; -1 when none does.</summary>
    public int GetMaxSoftwallLevel()
    {
        var index = GetPrestigeLevelConfigs()?.FindLastIndex(level => level?.isSoftWall == true) ?? -1;
        return index < 0 ? -1 : index + 1;
    }

    public bool IsEnabled() => config != null && PrerequisiteHelper.CheckPrerequisites(config.prereqs);

    public bool IsHardRestartEnabled() => config != null && PrerequisiteHelper.CheckPrerequisites(config.hardRestartPrereqs);

    public string? GetTrackedResourceName() => config?.resourceTarget;

    public string? GetTrackedResourceShopCategoryName() => config?.resourceTargetShopCategory;

    public int GetCurrentSeason() => GetLevelSeason(GetTotalPrestigeLevel());

    public int GetLevelSeason(int prestigeLevel) => (prestigeLevel - 1) % GetSeasonCount() + 1;

    public int GetActiveLevelWorkerCap() => activeLevelConfig?.maxWorkerLevel ?? int.MaxValue;

    public bool IsMaxWorkerLevel(int level) => activeLevelConfig != null && level >= activeLevelConfig.maxWorkerLevel;

    private int GetSeasonCount() => config is { maxSeasons: >= 1 } ? config.maxSeasons : new PrestigeConfig().maxSeasons;
}
