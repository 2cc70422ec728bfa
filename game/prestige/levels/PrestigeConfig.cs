using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Rules;
using Moonforge.Shop;

namespace Moonforge.Prestige;

/// <summary>How a town moves on from crater to crater.</summary>
public class PrestigeConfig
{
    public const string LEVEL_CONFIGS_FILEPATH = "config/prestige";

    /// <summary>Without them there are no craters.</summary>
    public List<IPrerequisite>? prereqs;

    /// <summary>The resource that the board keeps in view.</summary>
    [NameOf<ResourceConfig>]
    public string? resourceTarget;

    [NameOf<ShopCategoryConfig>]
    public string? resourceTargetShopCategory;

    /// <summary>What a new crater or cycle begins with anew.</summary>
    [NameOf<ResourceConfig>]
    public List<string>? resourcesToReset;

    /// <summary>The file with the list of levels.</summary>
    [ConfigFile("prestige")]
    public string? prestigeLevelConfigsFilename;

    /// <summary>Levels until the seasons begin again.</summary>
    public int maxSeasons = 4;

    /// <summary>Quests that are open at once.</summary>
    public int maxActiveQuests = 3;

    public List<MapConfig>? mapConfigs;

    public List<IPrerequisite>? mapPrereqs;

    /// <summary>Newer content is only fetched between two levels while they are met.</summary>
    public List<IPrerequisite>? hardRestartPrereqs;

    public List<PrestigeLevelConfig>? GetPrestigeLevelConfigs() => string.IsNullOrEmpty(prestigeLevelConfigsFilename)
        ? null
        : ConfigManager.instance.GetConfig<List<PrestigeLevelConfig>>(LEVEL_CONFIGS_FILEPATH, prestigeLevelConfigsFilename);
}
