using Moonforge.Economy;

namespace Moonforge.Workers;

/// <summary>A reward of worker cards, of a fixed count or one between two bounds.</summary>
public interface IWorkerCardReward : IReward
{
    string? GetWorkerName();

    WorkerRarity GetWorkerRarity();

    int MinAmount();

    int MaxAmount();

    bool IsIndeterminatedReward();
}
