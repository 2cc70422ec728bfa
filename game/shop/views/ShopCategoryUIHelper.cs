using Halvix;
using Moonforge.Content;
using Moonforge.Production;
using Moonforge.Purchases;
using Moonforge.Rules;

namespace Moonforge.Shop;

/// <summary>What players see of a category: whether it is there, when it changes, and what keeps it closed.</summary>
public static class ShopCategoryUIHelper
{
    public static bool IsActiveShopCategory(ShopCategoryConfig? category)
    {
        if (category == null || category.name == ShopCategory.HIDDEN)
            return false;
        return ShopManager.instance.IsActiveShopCategory(category.name)
            // Whoever has bought all of them looks here for the way to end them.
            || (category.name == ShopCategory.SUBSCRIPTION && SubscriptionManager.instance.GetActiveSubscriptionConfigs() != null)
            || (category is DynamicShopCategoryConfig && GetItems(category).Exists(item =>
                item is not ITimePeriodShopItemConfig && PrerequisiteHelper.CheckPrerequisites(item.GetPrerequisites())));
    }

    /// <summary>The seconds until other people offer themselves; 0 for what doesn't change by itself.</summary>
    public static int GetTimeUntilReset(ShopCategoryConfig? category) => category is SmartWorkerCardShopCategoryConfig
        ? TimeHelper.GetTimeRemainingUntilEvent(StatisticManager.instance.GetDailyResetTimer())
        : 0;

    /// <summary>Hours bring nothing as long as nobody works by himself.</summary>
    public static bool CanOverlayShopItems(ShopCategoryConfig? category) =>
        category?.name == ShopCategory.TIME_WARP && !InvestmentManager.instance.HasMinimumAutomation();

    public static string? GetOverlayShopItemsText(ShopCategoryConfig? category) => category?.name == ShopCategory.TIME_WARP
        ? LocalizationManager.instance.GetPrefixedText(
            "ShopCategoryOverlayText_", category.name, InvestmentManager.instance.GetMinimumAutomationNames())
        : null;

    public static List<IShopItemConfig> GetItems(ShopCategoryConfig category) =>
        ShopManager.instance.GetShopItemConfigsInCategory(category.name) ?? [];
}
