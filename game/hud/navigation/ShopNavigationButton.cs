using Moonforge.Content;
using Moonforge.Engine.Drawing;
using Moonforge.Shop;

namespace Moonforge.Hud;

/// <summary>The way to the shop. It shows what waits there: a free chest, or a bundle that nobody has looked at yet.</summary>
public sealed class ShopNavigationButton : BaseNavigationButton
{
    public SceneObject? limitedTimeBundleDisplay;
    public SceneObject? freeCrateDisplay;
    public SceneObject? highlightedButtonBackground;
    public Image? shopItemIcon;
    public Image? freeCrateIcon;

    public override string screenName => "ShopScreen";

    public void ShowDefaultDisplay() => Show(DEFAULT_DISPLAY, null);

    public void ShowLimitedTimeBundle(IShopItemConfig item) => Show("LimitedBundle", item);

    public void ShowFreeCrate(IShopItemConfig item) => Show("FreeCrate", item);

    private void Show(string displayType, IShopItemConfig? item)
    {
        this.displayType = displayType;
        limitedTimeBundleDisplay?.SetActive(displayType == "LimitedBundle");
        freeCrateDisplay?.SetActive(displayType == "FreeCrate");
        highlightedButtonBackground?.SetActive(item != null);
        if (item == null)
            return;
        var icon = SpriteManager.instance.LoadPrefixedSprite("ShopItemIcon_", item.GetName());
        shopItemIcon?.Sprite = icon;
        freeCrateIcon?.Sprite = icon;
    }
}
