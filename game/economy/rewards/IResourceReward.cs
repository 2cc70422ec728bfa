namespace Moonforge.Economy;

/// <summary>A reward of a resource, of a fixed amount or one between two bounds.</summary>
public interface IResourceReward : IReward
{
    string? GetResourceName();

    double MinAmount();

    double MaxAmount();

    bool IsIndeterminatedReward();
}
