namespace Moonforge.Economy;

/// <summary>Builds a loot table at the moment of the roll, from what the player still needs.</summary>
public interface ILootTableRule
{
    bool IsEnabled();

    LootTableConfig? GetLootTableConfig(int prestigeLevel, double packRewardCap);

    /// <summary>What to roll when the player needs nothing more.</summary>
    LootTableConfig? GetFallbackLootTableConfig(int prestigeLevel, double packRewardCap);

    /// <summary>What a granted reward counts as for this rule; no name when it doesn't count.</summary>
    void GetRewardNameAndAmount(IReward reward, out string? rewardName, out double rewardAmount);
}
