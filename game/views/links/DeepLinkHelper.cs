using Moonforge.Content;
using Moonforge.Platform;
using Moonforge.Prestige;
using Moonforge.Shop;
using Moonforge.Tutorials;
using Moonforge.Workers;

namespace Moonforge.Views;

/// <summary>Takes the player from anywhere to another screen.</summary>
public static class DeepLinkHelper
{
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
            GoTo<ShopScreen>(screen => screen.MoveToShopCategory(categoryName));
        AnalyticsHelper.TrackNavActionEvent(
            origin, categoryName + "DeepLink", subNavElement, AnalyticsHelper.NAV_ACTION_CLICKED);
    }

    public static void LoadWorldMapScreen(string? origin = null, string? subNavElement = null) =>
        GoTo<WorldMapScreen>(screen => screen.Refresh());

    public static void LoadWorkerScreen(string? origin = null, string? subNavElement = null) => GoTo<WorkerScreen>();

    public static void LoadScreenByName(string screenName)
    {
        switch (screenName)
        {
            case nameof(ShopScreen):
                LoadShopScreen();
                break;
            case nameof(WorldMapScreen):
                LoadWorldMapScreen();
                break;
            case nameof(WorkerScreen):
                LoadWorkerScreen();
                break;
            default:
                ViewManager.instance.LoadScreenByName(screenName);
                break;
        }
    }

    private static void GoTo<T>(Action<T>? onLoaded = null)
        where T : BaseScreen
    {
        if (ViewManager.instance.activeScreen is T { Object.ActiveInTree: true })
            return;
        ViewManager.instance.LoadScreen<T>(screen => onLoaded?.Invoke((T)screen));
        AudioManager.instance.PlayEffect("UI_Woosh");
        ViewManager.instance.GetGameboardPanel()?.bottomHUDPanel?.bottomPanelInstance?.CloseIfOpen();
    }
}
