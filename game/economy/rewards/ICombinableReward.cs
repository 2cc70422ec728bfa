using System.Diagnostics.CodeAnalysis;

namespace Moonforge.Economy;

/// <summary>A reward that can be merged with another of the same key into one that stands for both.</summary>
public interface ICombinableReward
{
    string GetCombinableKey();

    bool TryCombine(IReward reward, [NotNullWhen(true)] out IReward? combinedReward);
}
