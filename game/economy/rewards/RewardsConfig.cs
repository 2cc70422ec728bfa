namespace Moonforge.Economy;

/// <summary>The colours of the rarities, and lists of rewards that features refer to by name.</summary>
public class RewardsConfig
{
    public Dictionary<RewardRarity, string>? rarityColors;

    public Dictionary<string, List<IReward>>? rewardSets;
}
