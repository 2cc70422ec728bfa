namespace Moonforge.Shop;

/// <summary>How what the shop offers weighs elsewhere.</summary>
public static class SmartShopSystemHelper
{
    public static float GetSmartLootOddModifierForReward(string? rewardName) => 1;

    /// <summary>Seconds until an offer comes back; 0 when it isn't away.</summary>
    public static int GetRemainingCooldownTimer(ITimePeriodShopItemConfig item) => 0;
}
