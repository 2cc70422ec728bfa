using Moonforge.Ads;
using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Engine.UI;
using Moonforge.Engine.Values;
using Moonforge.Session;
using Moonforge.Views;

namespace Moonforge.Shop;

/// <summary>All that is for sale, a stall for each category.</summary>
public sealed class ShopScreen : BaseScreen
{
    private const float UPDATE_INTERVAL = 1;

    public ScrollView? scrollRect;
    public ShopCategoryCellLayout? shopCategoryCellLayout;

    /// <summary>The way to Starglass for favours.</summary>
    public DeepLinkPanel? offerWallLinkPanel;

    /// <summary>Where a stall stands after it was scrolled to, as seen from the upper edge.</summary>
    public float scrollToVerticalOffset = -30;

    private float m_updateInterval;
    private bool m_isActiveScreen;

    public override IEnumerator<Wait> Populate()
    {
        shopCategoryCellLayout?.PopulateCells(ShopManager.instance.GetShopCategoryConfigs(), sort: false);
        offerWallLinkPanel?.Populate(nameof(ShopScreen), OpenOfferWall);
        yield return Wait.NextFrame;
    }

    /// <summary>Scrolls to a category; without a name to the top.</summary>
    public void MoveToShopCategory(string? categoryName)
    {
        if (!scrollRect.Exists() || scrollRect.Content is not { } content || scrollRect.Viewport is not { } viewport)
            return;
        LayoutQueue.Run();
        var place = 0f;
        if (!string.IsNullOrEmpty(categoryName))
        {
            if (shopCategoryCellLayout?.GetCell(categoryName) is not { Object: { ActiveSelf: true } stall })
                return;
            var top = content.ToLocal(stall.ToWorld(new(0, stall.LocalRect.Top))).Y;
            place = (content.LocalRect.Top - top + scrollToVerticalOffset).Clamp(0, Math.Max(0, content.Height - viewport.Height));
            // The first stall can be seen from the top, and so can whoever greets there.
            if (place < viewport.Height / 4)
                place = 0;
        }
        scrollRect.VerticalPosition = content.Height > viewport.Height ? 1 - place / (content.Height - viewport.Height) : 1;
    }

    protected override void OnCreated()
    {
        ViewManager.screenLoadedEvent += OnScreenLoaded;
        ViewManager.activeScreenWillUnloadEvent += OnActiveScreenWillUnload;
    }

    protected override void OnUpdate()
    {
        m_updateInterval += Clock.DeltaTime;
        if (m_updateInterval >= UPDATE_INTERVAL)
            RefreshCells();
    }

    protected override void OnDestroyed()
    {
        ViewManager.screenLoadedEvent -= OnScreenLoaded;
        ViewManager.activeScreenWillUnloadEvent -= OnActiveScreenWillUnload;
    }

    private void RefreshCells()
    {
        m_updateInterval = 0;
        shopCategoryCellLayout?.RefreshCells();
        offerWallLinkPanel?.Object.SetActive(OfferWallManager.instance.IsEnabled());
    }

    private static void OpenOfferWall()
    {
        if (OfferWallManager.instance.IsOfferWallAvailable())
        {
            OfferWallManager.instance.DisplayOfferWall("ShopDialog");
            return;
        }
        var texts = LocalizationManager.instance;
        DialogHelper.DisplayAlertDialog(
            texts.GetText("AlertMessage_OfferWallTitle"), texts.GetText("AlertMessage_OfferWallUnavailable"), forceClose: true);
    }

    private void OnScreenLoaded(BaseScreen screen)
    {
        if (screen != this)
        {
            OnActiveScreenWillUnload();
            return;
        }
        m_isActiveScreen = true;
        RefreshCells();
    }

    /// <summary>The sales were seen, and needn't be pointed out for a while.</summary>
    private void OnActiveScreenWillUnload()
    {
        if (m_isActiveScreen && shopCategoryCellLayout?.GetCell(ShopCategory.DYNAMIC_SALE) != null)
            UserManager.instance.SetTimer(ShopManager.LAST_SEEN_DYNAMIC_SALE_KEY, TimeManager.instance.GetServerTime());
        m_isActiveScreen = false;
    }
}
