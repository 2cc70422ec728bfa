namespace Moonforge.Economy;

/// <summary>A reward that can lie in a gacha box.</summary>
public interface IGachaBoxReward : IReward
{
    /// <summary>Tells the reward among the contents of a box, by kind and content.</summary>
    string GetIdentifier();
}
