using Moonforge.Core;
using Moonforge.Rules;

namespace Moonforge.Trophies;

/// <summary>Names the files with the trophies, and says when there are daily tasks.</summary>
public class TrophiesConfig
{
    public const string TROPHY_CONFIGS_FILEPATH = "config/trophies";

    /// <summary>Daily tasks are offered while they are met.</summary>
    public List<IPrerequisite>? dailyEnabledPrereqs;

    /// <summary>Daily tasks advance only while they are met.</summary>
    public List<IPrerequisite>? dailyUnlockPrereqs;

    [ConfigFile("trophies")]
    public List<string>? trophyConfigFilenames;

    public List<ITrophyConfig> GetTrophyConfigs() => GetTrophyConfigs(out _);

    /// <summary>All trophies in the order of the files, and whether every file could be read.</summary>
    public List<ITrophyConfig> GetTrophyConfigs(out bool isComplete)
    {
        var files = (trophyConfigFilenames ?? []).Where(file => !string.IsNullOrEmpty(file))
            .Select(file => ConfigManager.instance.GetConfig<List<ITrophyConfig>>(TROPHY_CONFIGS_FILEPATH, file)).ToList();
        isComplete = !files.Contains(null);
        return [.. files.SelectMany(trophies => trophies ?? [])];
    }
}
