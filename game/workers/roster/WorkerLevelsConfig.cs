namespace Moonforge.Workers;

/// <summary>What each level of a worker costs and brings. Beyond the table costs are 0 and factors 1.</summary>
public class WorkerLevelsConfig
{
    /// <summary>From level 1 on. Nobody pays the first: a worker comes with it.</summary>
    public List<int>? cardCosts;

    /// <summary>In "Workers", from level 1 on.</summary>
    public Dictionary<WorkerRarity, List<double>>? resourceCosts;

    /// <summary>From level 1 on.</summary>
    public Dictionary<WorkerRarity, List<double>>? investmentProductionMultipliers;

    /// <summary>All the cards that a worker can ever need.</summary>
    public int maxCumulativeCards { get; private set; }

    /// <summary>Adds up and checks the table.</summary>
    public void PreInitialize()
    {
        maxCumulativeCards = GetCumulativeCardsForLevel(GetMaxLevel());
        if (GetMaxLevel() <= 0)
        {
            Log.Warning("Worker max level is <= 0.");
            return;
        }
        CheckLengths(resourceCosts, "resource cost");
        CheckLengths(investmentProductionMultipliers, "investment multiplier");
    }

    public int GetMaxLevel() => cardCosts?.Count ?? 0;

    public int GetCardCost(int level) => cardCosts?.ElementAtOrDefault(level - 1) ?? 0;

    public int GetCumulativeCardsForLevel(int level) => cardCosts?.Take(level).Sum() ?? 0;

    public List<double>? GetResourceCosts(WorkerRarity rarity) => resourceCosts?.GetValueOrDefault(rarity);

    public double GetResourceCost(WorkerRarity rarity, int level) => GetResourceCosts(rarity)?.ElementAtOrDefault(level - 1) ?? 0;

    public double GetCumulativeResourceCost(WorkerRarity rarity, int level) => GetResourceCosts(rarity)?.Take(level).Sum() ?? 0;

    public List<double>? GetInvestmentProductionMultipliers(WorkerRarity rarity) =>
        investmentProductionMultipliers?.GetValueOrDefault(rarity);

    public double GetInvestmentProductionMultiplier(WorkerRarity rarity, int level) =>
        GetInvestmentProductionMultipliers(rarity) is { } factors && level > 0 && level <= factors.Count ? factors[level - 1] : 1;

    private void CheckLengths(Dictionary<WorkerRarity, List<double>>? rows, string kind)
    {
        foreach (var (rarity, row) in rows ?? [])
        {
            if (row?.Count != GetMaxLevel())
                Log.Warning($"Worker {kind} for {rarity} ({row?.Count ?? 0}) not equal to max level ({GetMaxLevel()}).");
        }
    }
}
