/*
 * Opens the shop screen at the category that fits what the button shows. The bar calls one of the
 * Show methods when it chooses a highlight; that sets displayType, and Select later reads it to
 * find the category. The default display leads to no particular one.
 */
using Moonforge.Engine.Drawing;
using Moonforge.Shop;
using Moonforge.Views;

namespace Moonforge.Hud;

/// <summary>The way to the shop. It shows what waits there: a free chest, or a bundle that nobody has looked at yet.</summary>
public sealed class ShopNavigationButton : BaseNavigationButton
{
    private const string LIMITED_BUNDLE = "LimitedBundle";
    private const string FREE_CRATE = "FreeCrate";

    public SceneObject? limitedTimeBundleDisplay;
    public SceneObject? freeCrateDisplay;
    public SceneObject? highlightedButtonBackground;
    public Image? shopItemIcon;
    public Image? freeCrateIcon;

    public override string screenName => nameof(ShopScreen);

    public override void Populate(NavigationBar navigationBar)
    {
        base.Populate(navigationBar);
        // NavigationMenu leaves out a way that isn't available when it next enters a state.
        isAvailable = DeepLinkHelper.HasShop();
    }

    /// <summary>Leads to what it shows.</summary>
    public override void Select()
    {
        var category = displayType switch
        {
            LIMITED_BUNDLE => ShopCategory.DYNAMIC_SALE,
            FREE_CRATE => ShopCategory.LOOT_CRATE,
            _ => null,
        };
        // Stands in for the base method, which loads by name and has no callback to pass the
        // category on.
        SetSelected(true);
        ViewManager.instance.LoadScreen<ShopScreen>(screen => ((ShopScreen)screen).MoveToShopCategory(category));
    }

    public void ShowDefaultDisplay() => Show(DEFAULT_DISPLAY, null);

    public void ShowLimitedTimeBundle(IShopItemConfig item) => Show(LIMITED_BUNDLE, item);

    public void ShowFreeCrate(IShopItemConfig item) => Show(FREE_CRATE, item);

    private void Show(string displayType, IShopItemConfig? item)
    {
        // The setter also calls ShowIcons, which hides the default icon for anything but the
        // default display.
        this.displayType = displayType;
        limitedTimeBundleDisplay?.SetActive(displayType == LIMITED_BUNDLE);
        freeCrateDisplay?.SetActive(displayType == FREE_CRATE);
        highlightedButtonBackground?.SetActive(item != null);
        // Without an item the sprites stay as they were.
        if (item == null)
            return;
        var icon = ShopItemUIHelper.GetIcon(item);
        shopItemIcon?.Sprite = icon;
        freeCrateIcon?.Sprite = icon;
    }
}
