using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Engine.Assets;
using Moonforge.Session;

namespace Moonforge.Prestige;

/// <summary>The looks of the present level.</summary>
public sealed partial class PrestigeManager
{
    private const string DEFAULT_BARRIER = "Default";

    public string? GetActiveConfigBoardName()
    {
        var cycleBoard = GetCurrentCycleConfig()?.boardPrefabName;
        return string.IsNullOrEmpty(cycleBoard) ? activeLevelConfig?.boardPrefabName : cycleBoard;
    }

    /// <summary>On a level with cycles the barrier goes with the board, whatever its name.</summary>
    public string? GetActiveConfigBarrierName()
    {
        if (ActiveLevelHasCycles())
            return GetCurrentCycleConfig() is { } cycle ? cycle.boardPrefabName : DEFAULT_BARRIER;
        return string.IsNullOrEmpty(activeLevelConfig?.barrierPrefabName) ? DEFAULT_BARRIER : activeLevelConfig.barrierPrefabName;
    }

    /// <summary>What is frozen into the ice.</summary>
    public Sprite? GetActiveGem() => SpriteManager.instance.LoadPrefixedSprite(
        "Barrier_Gem_", ActiveLevelHasCycles() ? $"Cycle_{GetPrestigeCycle()}" : GetTotalPrestigeLevel().ToString());

    /// <summary>The place of the level's district in the list of them.</summary>
    public int GetDistrictIndex()
    {
        var levels = 0;
        return Math.Max(0, config?.mapConfigs?.FindIndex(map => (levels += map.prestigeLevels) >= GetTotalPrestigeLevel()) ?? 0);
    }

    public string? GetActiveConfigNPCName() => activeLevelConfig?.npcPrefabName;

    /// <summary>Events borrow the seller's look from the main game.</summary>
    public int GetActiveConfigSellerType()
    {
        var level = UserManager.instance.GetUser(GameMode.Default)?.prestigeModel?.prestigeLevel ?? 0;
        var levels = ConfigManager.instance.GetConfig<PrestigeConfig>()?.GetPrestigeLevelConfigs();
        return Math.Max(1, levels?.ElementAtOrDefault(level - 1)?.sellerType ?? 1);
    }
}
