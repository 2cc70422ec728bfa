using Halvix;
using Moonforge.Core;
using Moonforge.LiveOps;
using Moonforge.Session;
using Moonforge.Shop;
using Moonforge.Views;
using Moonforge.Workers;

namespace Moonforge.Hud;

/// <summary>What can't wait stands beside the menu button for a while, one at a time.</summary>
public partial class NavigationBar
{
    /// <summary>Finds out which way has something to tell. The first reason decides, even if nothing comes of it.</summary>
    public void UpdateButtonHighlightState()
    {
        shopButton?.ShowDefaultDisplay();
        workerButton?.ShowDefaultDisplay();
        m_highlightState = ChooseHighlight();
    }

    /// <summary>An event is open that the player hasn't looked at for long.</summary>
    public bool ShouldShowEventButtonPromotion() => GameManager.instance.gameMode == GameMode.Default
        && UserEventManager.instance.HasEligibleEvent()
        && UserEventManager.instance.IsReadyAndUnlocked()
        && IsOver(UserEventManager.instance.config?.navigationButtonHighlightCooldownPeriod, UserEventManager.NAVIGATION_BUTTON_HIGHLIGHT_LAST_SEEN);

    /// <summary>There are bundles that the player hasn't looked at for long.</summary>
    public bool ShouldShowLimitedTimeBundle() => ShopManager.instance.IsActiveShopCategory(ShopCategory.DYNAMIC_SALE)
        && ShopManager.instance.GetShopCategoryConfig(ShopCategory.DYNAMIC_SALE) is DynamicShopCategoryConfig bundles
        && IsOver(bundles.bundleNotifierDisplayCooldown, ShopManager.LAST_SEEN_DYNAMIC_SALE_KEY);

    private static bool IsOver(int? cooldown, string timer) =>
        cooldown > 0 && TimeHelper.GetTimeElapsedSinceEvent(UserManager.instance.GetTimer(timer)) >= cooldown;

    private HighlightState ChooseHighlight()
    {
        if (eventButton.Exists() && ShouldShowEventButtonPromotion())
            return HighlightState.EventButton;
        if (shopButton.Exists() && DeepLinkHelper.CanLinkToShop())
        {
            if (ShouldShowLimitedTimeBundle())
                return HighlightShop(ShopCategory.DYNAMIC_SALE, _ => true, shopButton.ShowLimitedTimeBundle);
            if (ShopManager.instance.IsFreeCrateAvailable())
                return HighlightShop(ShopCategory.LOOT_CRATE, ShopManager.instance.IsFreeShopItem, shopButton.ShowFreeCrate);
        }
        if (!workerButton.Exists() || !WorkerManager.instance.hasUnseenNewWorkerOnWorkerScreen)
            return HighlightState.None;
        workerButton.ShowNewWorker();
        return HighlightState.WorkerButton;
    }

    private static HighlightState HighlightShop(string categoryName, Predicate<IShopItemConfig> isMeant, Action<IShopItemConfig> show)
    {
        if (ShopManager.instance.GetShopItemConfigsInCategory(categoryName)?.Find(isMeant) is not { } item)
            return HighlightState.None;
        show(item);
        return HighlightState.ShopButton;
    }
}
