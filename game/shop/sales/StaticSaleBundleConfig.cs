using Moonforge.Core;
using Moonforge.Rules;

namespace Moonforge.Shop;

/// <summary>An offer for certain days of the calendar.</summary>
public class StaticSaleBundleConfig
{
    public List<StartEndPrerequisite>? startEndPrereqs;

    [TextKey("ShopItemTitle_")]
    [TextKey("ShopItemDescription_")]
    [SpriteKey("ShopItemIcon_")]
    public BaseShopItemConfig? shopItem;

    private bool m_isPrepared;

    /// <summary>The item, with its place and its days among its conditions.</summary>
    public BaseShopItemConfig? GetShopItemConfigAndSetCategory(string categoryName)
    {
        if (m_isPrepared)
            return shopItem;
        m_isPrepared = true;
        if (shopItem == null)
        {
            Log.Warning($"Cannot get {nameof(IShopItemConfig)}; shopItem is not set");
            return null;
        }
        shopItem.category = categoryName;
        shopItem.prereqs = [.. shopItem.prereqs ?? [], .. startEndPrereqs ?? []];
        return shopItem;
    }
}
