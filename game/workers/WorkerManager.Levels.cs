using Moonforge.Prestige;

namespace Moonforge.Workers;

/// <summary>What levels cost and bring.</summary>
public sealed partial class WorkerManager
{
    public int GetMaxLevel() => config?.levels?.GetMaxLevel() ?? 0;

    /// <summary>As far as anybody can be trained in the present crater.</summary>
    public int GetLevelCap() => Math.Min(PrestigeManager.instance.GetActiveLevelWorkerCap(), GetMaxLevel());

    public int GetMaxCumulativeCards() => config?.levels?.maxCumulativeCards ?? 0;

    public int GetCardCost(int level) => config?.levels?.GetCardCost(level) ?? 0;

    public double GetResourceCost(WorkerRarity rarity, int level) => config?.levels?.GetResourceCost(rarity, level) ?? 0;

    public double GetCumulativeResourceCost(WorkerRarity rarity, int level) =>
        config?.levels?.GetCumulativeResourceCost(rarity, level) ?? 0;

    public int GetCumulativeCardsForLevel(int level) => config?.levels?.GetCumulativeCardsForLevel(level) ?? 0;

    /// <summary>What a worker of a rarity and level makes of the speed and the load of a workshop.</summary>
    public double GetInvestmentProductionMultiplier(WorkerRarity rarity, int level) =>
        config?.levels?.GetInvestmentProductionMultiplier(rarity, level) ?? 1;
}
