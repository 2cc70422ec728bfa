using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Engine.Templates;
using Moonforge.Rules;
using Moonforge.Workers;

namespace Moonforge.Production;

/// <summary>One building. Its numbers come from the template that its place on the board selects.</summary>
public class InvestmentConfig
{
    [TemplateName("InvestmentScenery_")]
    [TextKey("InvestmentName_"), SpriteKey("InvestmentIcon_"), SpriteKey("InvestmentPreview_")]
    [NameOf<AudioClipConfig>("Investment_Unlock_")]
    public string? name;

    public InvestmentType type;

    [TemplateName]
    public string? droneName;

    /// <summary>The carrier on levels with the seller's second look.</summary>
    [TemplateName]
    public string? secondDroneName;

    [TemplateName]
    public string? thirdDroneName;

    /// <summary>Each of them makes the building faster and its loads larger.</summary>
    [NameOf<WorkerConfig>]
    public List<string>? workers;

    /// <summary>Asked by the button that sells, not by the sale.</summary>
    public List<IPrerequisite>? purchasePrereqs;

    /// <summary>Keeps its level when the town moves on.</summary>
    public bool permanent;

    /// <summary>Its carriers move in their other way.</summary>
    public bool alternateAnimation;

    /// <summary>Set while the building is on the board.</summary>
    public InvestmentTemplateConfig? templateConfig { get; internal set; }

    public double GetCost() => templateConfig?.cost ?? 0;

    /// <summary>How much dearer each level is than the one before; a rank may have its own.</summary>
    public double GetCostCoefficient(int level) => GetRankConfig(GetRankForLevel(level)) is { costCoefficientOverride: > 0 } rank
        ? rank.costCoefficientOverride
        : templateConfig?.costCoefficient ?? 0;

    public double GetSpeed() => templateConfig?.speed ?? 0;

    public float GetSpeedCoefficient() => templateConfig?.speedCoefficient ?? 0;

    public double GetCapacity() => templateConfig?.capacity ?? 0;

    public float GetCapacityCoefficient() => templateConfig?.capacityCoefficient ?? 0;

    public int GetDroneCount() => templateConfig?.droneCount ?? 0;

    public string? GetResource() => templateConfig?.resource;

    public bool IsFirstLevelFree() => templateConfig?.firstLevelFree == true;

    public List<InvestmentRankConfig>? GetRankConfigs() => templateConfig?.ranks;

    public int GetMaxRank() => GetRankConfigs()?.Count ?? 0;

    /// <summary>How many ranks a level has reached.</summary>
    public int GetRankForLevel(int level)
    {
        var next = GetRankConfigs()?.FindIndex(rank => rank?.requiredLevel > level) ?? 0;
        return next < 0 ? GetMaxRank() : next;
    }

    /// <summary>A rank by its number, from 1 on; beyond the last it is the last.</summary>
    public InvestmentRankConfig? GetRankConfig(int rank) =>
        rank < 1 || GetMaxRank() == 0 ? null : GetRankConfigs()![Math.Min(rank, GetMaxRank()) - 1];

    public int GetRequiredLevelsForRank(int rank) => GetRankConfig(rank)?.requiredLevel ?? 0;

    /// <summary>What a second of work yields.</summary>
    public double GetCurrentSpeed() => InvestmentManager.instance.GetInvestmentCurrentProductionSpeed(name);

    public int GetCurrentDroneCount() => InvestmentManager.instance.GetInvestmentDroneCount(name);

    /// <summary>Seconds that a load takes.</summary>
    public double GetCurrentTime() => InvestmentManager.instance.GetInvestmentCurrentTime(name);

    public double GetTimeLeft() => InvestmentManager.instance.GetInvestmentTimeLeft(name);
}
