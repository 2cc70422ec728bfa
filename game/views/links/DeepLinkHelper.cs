using Moonforge.Content;
using Moonforge.Platform;
using Moonforge.Prestige;
using Moonforge.Shop;
using Moonforge.Tutorials;

namespace Moonforge.Views;

/// <summary>Takes the player from anywhere to another screen.</summary>
public static class DeepLinkHelper
{
    private const string SHOP = nameof(ShopScreen);
    private const string MAP = "WorldMapScreen";
    private const string WORKERS = "WorkerScreen";

    /// <summary>Newcomers are not sent shopping.</summary>
    public static bool CanLinkToShop() => HasShop() && TutorialManager.instance.IsFTUEFinished();

    /// <summary>An event needn't have one.</summary>
    public static bool HasShop() => ShopManager.instance.GetShopCategoryConfigs().Count > 0;

    public static void LoadShopScreen(string? categoryName = null, string? origin = null, string? subNavElement = null)
    {
        if (!CanLinkToShop())
            return;
        if (string.IsNullOrEmpty(origin))
            origin = (ViewManager.instance.activeDialog ?? (object?)ViewManager.instance.activeScreen)?.GetType().Name ?? "Gameboard";
        if (ViewManager.instance.activeScreen is ShopScreen { Object.ActiveInTree: true } shop)
            shop.MoveToShopCategory(categoryName);
        else
            GoTo(SHOP, screen => ((ShopScreen)screen).MoveToShopCategory(categoryName));
        AnalyticsHelper.TrackNavActionEvent(
            origin, categoryName + "DeepLink", subNavElement, AnalyticsHelper.NAV_ACTION_CLICKED);
    }

    public static void LoadWorldMapScreen(string? origin = null, string? subNavElement = null) =>
        GoTo(MAP, screen => ((WorldMapScreen)screen).Refresh());

    public static void LoadWorkerScreen(string? origin = null, string? subNavElement = null) => GoTo(WORKERS);

    public static void LoadScreenByName(string screenName)
    {
        switch (screenName)
        {
            case SHOP:
                LoadShopScreen();
                break;
            case MAP:
                LoadWorldMapScreen();
                break;
            case WORKERS:
                LoadWorkerScreen();
                break;
            default:
                ViewManager.instance.LoadScreenByName(screenName);
                break;
        }
    }

    private static void GoTo(string screenName, ViewManager.VoidBaseScreenDelegate? onLoaded = null)
    {
        if (ViewManager.instance.activeScreen is { Object.ActiveInTree: true } screen && screen.GetType().Name == screenName)
            return;
        ViewManager.instance.LoadScreenByName(screenName, onLoaded);
        AudioManager.instance.PlayEffect("UI_Woosh");
        ViewManager.instance.GetGameboardPanel()?.bottomHUDPanel?.bottomPanelInstance?.CloseIfOpen();
    }
}
