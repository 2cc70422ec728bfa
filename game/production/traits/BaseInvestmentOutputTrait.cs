using Moonforge.Rules;
using Moonforge.Workers;

namespace Moonforge.Production;

/// <summary>Speed and load grow alike: with each level, with all ranks that were reached, and with the workers.</summary>
public abstract class BaseInvestmentOutputTrait(string name, InvestmentConfig investment) : BaseInvestmentTrait(name, investment)
{
    private readonly Dictionary<string, TraitModifier> workerMultipliers = [];

    /// <summary>For the log.</summary>
    protected abstract string Subject { get; }

    protected abstract float GetCoefficient();

    protected abstract double GetRankMultiplier(InvestmentRankConfig rank);

    protected abstract double GetRankAdditive(InvestmentRankConfig rank);

    protected override void UpdateRankMultiplier()
    {
        var level = CurrentLevel;
        if (level < 1)
            return;
        var reachedRanks = investmentConfig.GetRankForLevel(level);
        if (reachedRanks == 0)
        {
            var missing = investmentConfig.templateConfig == null ? nameof(InvestmentTemplateConfig) : nameof(InvestmentRankConfig);
            Log.Warning($"Null {missing}, could not update investment {Subject} trait rank multiplier.");
            return;
        }
        var product = 1.0;
        foreach (var rank in investmentConfig.GetRankConfigs()!.Take(reachedRanks))
            product *= rank == null ? 1 : GetRankMultiplier(rank);
        SetRankMultiplier(level * product * GetCoefficient());
    }

    protected override void UpdateRankAdditive()
    {
        if (CurrentRank is { } rank)
            SetRankAdditive(GetRankAdditive(rank));
    }

    protected override void UpdateWorkerMultipliers()
    {
        var workers = WorkerManager.instance;
        foreach (var worker in investmentConfig.workers ?? [])
        {
            var multiplier = workerMultipliers.GetValueOrDefault(worker);
            SetMultiplier(ref multiplier, "Worker_" + worker, workers.GetInvestmentProductionMultiplier(
                workers.GetWorkerRarity(worker), workers.GetWorkerLevel(worker)));
            workerMultipliers[worker] = multiplier!;
        }
    }
}
