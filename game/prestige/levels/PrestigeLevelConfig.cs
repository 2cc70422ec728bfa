using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Engine.Assets;
using Moonforge.Engine.Templates;
using Moonforge.Rules;

namespace Moonforge.Prestige;

/// <summary>One crater: what stands on its board, and when the town may leave it.</summary>
public partial class PrestigeLevelConfig
{
    /// <summary>For the log.</summary>
    public string? name;

    /// <summary>The level as a number, as players see it.</summary>
    public int prestige;

    public double targetPointsOverride = ValidatableUtil.UNDEFINED_DOUBLE;

    public int maxWorkerLevel;

    public string? boardPrefabName;

    /// <summary>What investments yield here, times <see cref="districtProductionMultiplier"/>; 0 changes nothing.</summary>
    public float productionBonus;

    public float districtProductionMultiplier = 1;

    /// <summary>In the order of the board.</summary>
    public List<PrestigeInvestmentConfig>? investments;

    public MapConfig? world;

    /// <summary>Quests to claim before the town can move on.</summary>
    public int targetQuestCompletions;

    /// <summary>How hard the next quest is, by the number of quests that there were.</summary>
    public List<int>? questDifficultyProgression;

    /// <summary>The seller is there from the start, from level 2 on.</summary>
    public bool autoUnlockSeller;

    /// <summary>See <see cref="MusicName"/>.</summary>
    [NameOf<MusicName>]
    public string? musicName;

    /// <summary>The name of a sprite; none is the plaque of the level's number.</summary>
    [SpriteName]
    public string? plaque;

    /// <summary>With cycles the level has no end: they take turns.</summary>
    public List<PrestigeCycleConfig>? prestigeCycleConfigs;

    /// <summary>The end of the road for now.</summary>
    public bool isSoftWall;

    [TemplateName("Barrier_")]
    public string? barrierPrefabName;

    /// <summary>Which of the seller's looks.</summary>
    public int sellerType = 1;

    [TemplateName("NPC_")]
    public string? npcPrefabName;

    /// <summary>Who stands on this level begins it anew, once.</summary>
    public bool resetLevel;

    public int GetTargetQuestCompletions()
    {
        if (targetQuestCompletions > 0)
            return targetQuestCompletions;
        Log.Warning("Target quest completions not set.");
        return 0;
    }

    /// <summary>A level without a plaque of its own bears that of the first one.</summary>
    public Sprite? GetPlaqueSprite() => string.IsNullOrEmpty(plaque)
        ? LoadPlaque(prestige, suppressDebugLog: true) ?? LoadPlaque(1)
        : SpriteManager.instance.LoadSprite(plaque);

    private static Sprite? LoadPlaque(int level, bool suppressDebugLog = false) =>
        SpriteManager.instance.LoadPrefixedSprite("HUDSeason_Plaque_", level.ToString(), suppressDebugLog);
}
