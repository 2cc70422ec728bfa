using Moonforge.Core;
using Moonforge.LiveOps;
using Moonforge.Rules;

namespace Moonforge.Collections;

/// <summary>The boxes that there are.</summary>
public sealed partial class GachaBoxManager
{
    /// <summary>Of the mode that is played, unless another is named.</summary>
    public GachaBoxesConfig? GetConfig(GameMode gameMode = GameMode.None) =>
        gachaBoxesConfigByGameMode.GetValueOrDefault(gameMode == GameMode.None ? GameManager.instance.gameMode : gameMode);

    public bool IsEnabled(GameMode gameMode = GameMode.None) =>
        GetConfig(gameMode) is { gachaBoxes.Count: > 0 } config && PrerequisiteHelper.CheckPrerequisites(config.prereqs);

    public List<GachaBoxConfig>? GetGachaBoxConfigs(GameMode gameMode = GameMode.None) => GetConfig(gameMode)?.gachaBoxes;

    public GachaBoxConfig? GetGachaBoxConfig(string? name) => gachaBoxConfigsByName.GetValueOrDefault(name ?? "");

    public GachaBoxConfig? GetGachaBoxConfig(int index, GameMode gameMode = GameMode.None) =>
        GetGachaBoxConfigs(gameMode)?.ElementAtOrDefault(index);

    /// <summary>The first box that is open to the player now.</summary>
    public GachaBoxConfig? GetActiveGachaBoxConfig(GameMode gameMode = GameMode.None) =>
        IsEnabled(gameMode) ? GetGachaBoxConfigs(gameMode)!.Find(box => box?.IsEnabled() == true) : null;

    public List<GachaBoxConfig> GetGachaBoxConfigsForShop() => [.. gachaBoxConfigs];

    public string? GetShopItemConfigName(GachaBoxConfig? gachaBoxConfig)
    {
        if (gachaBoxConfig != null)
            return SHOP_ITEM_NAME_PREFIX + gachaBoxConfig.name;
        Log.Warning("Cannot get name for shop item; gachaBoxConfig is not set", this);
        return null;
    }

    private void LoadConfig(GameMode gameMode, GachaBoxesConfig? config)
    {
        if (config == null)
        {
            Log.Warning("Unable to load config, unsupported game mode", this);
            return;
        }
        gachaBoxesConfigByGameMode[gameMode] = config;
        foreach (var fileName in config.gachaBoxFiles ?? [])
        {
            // Settings are kept from start to start, and with them the boxes that were added to the list.
            if (GetGachaBoxFile(gameMode, fileName) is { } box && config.gachaBoxes?.Contains(box) != true && !config.TryAddGachaBox(box))
                Log.Warning($"Cannot add gachabox {box.name}; gachabox alrady exists", this);
        }
        if (config.gachaBoxes == null)
            Log.Warning($"Unable to load configs, config.gachaBoxes is not set for game mode: {gameMode}", this);
        foreach (var box in config.gachaBoxes ?? [])
        {
            if (box != null)
                AddGachaBoxConfig(gameMode, box);
        }
    }

    private static GachaBoxConfig? GetGachaBoxFile(GameMode gameMode, string fileName)
    {
        if (string.IsNullOrEmpty(fileName))
            return null;
        return gameMode == GameMode.UserEvent
            ? UserEventManager.instance.activatedTemplate!.GetGachaBoxConfig(fileName)
            : ConfigManager.instance.GetConfig<GachaBoxConfig>("config/gacha_boxes", fileName, suppressError: true);
    }

    private void AddGachaBoxConfig(GameMode gameMode, GachaBoxConfig box)
    {
        if (gachaBoxConfigsByName.TryAdd(box.name ?? "", box))
        {
            box.SetGameMode(gameMode);
            // Before that, nothing counts how often it was emptied.
            box.GetPrerequisites();
        }
        else
        {
            Log.Warning($"Cannot add gacha box {box.name}, duplicated gacha box name found", this);
        }
        gachaBoxConfigs.Add(box);
        IncrementPullAmount(box);
    }
}
