namespace Moonforge.Shop;

/// <summary>How what the shop offers weighs elsewhere.</summary>
public static class SmartShopSystemHelper
{
    public static float GetSmartLootOddModifierForReward(string? rewardName) => 1;
}
